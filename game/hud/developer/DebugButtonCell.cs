using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>A button with a name, for developers.</summary>
public sealed class DebugButtonCell : BaseCell<DebugButtonCell.CellData>
{
    public Label? buttonText;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        buttonText?.Text = LocalizationManager.instance.GetPrefixedText("ButtonText_", data.name);
    }

    public void OnClick() => data?.callback?.Invoke();

    public sealed class CellData : ICellData
    {
        public required string name;
        public Action? callback;

        public string? GetId() => name;
    }
}
