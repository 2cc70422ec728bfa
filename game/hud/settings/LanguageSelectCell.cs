using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>A language by its own name. The one in use bears a mark and can't be chosen again.</summary>
public sealed class LanguageSelectCell : BaseCell<LanguageSelectCell.CellData>
{
    public Label? languageText;
    public Image? selectedImage;
    public Button? button;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        languageText?.Text = LocalizationManager.instance.GetPrefixedText("Language_", data.language);
    }

    public void IsSelected(bool value)
    {
        selectedImage?.Object.SetActive(value);
        button?.Interactable = !value;
    }

    public void OnClick() => data?.clickListener?.Invoke(this);

    public sealed class CellData : ICellData
    {
        public required string language;
        public Action<LanguageSelectCell>? clickListener;

        public string? GetId() => language;
    }
}
