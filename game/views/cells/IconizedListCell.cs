using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.Views;

/// <summary>A row that explains something: an icon, a name, and what there is to say about it.</summary>
public sealed class IconizedListCell : BaseCell<IconizedListCell.CellData>
{
    public Image? iconImage;
    public Label? nameText;
    public Label? descriptionText;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        iconImage?.Sprite = data.icon;
        iconImage?.Enabled = data.icon != null;
        nameText?.Text = data.name ?? "";
        descriptionText?.Text = data.description ?? "";
        descriptionText?.Object.SetActive(!string.IsNullOrEmpty(data.description));
    }

    public sealed class CellData : ICellData
    {
        public Sprite? icon;
        public string? name;
        public string? description;

        public CellData() { }

        public CellData(IconizedListItemConfig? config)
        {
            icon = config?.LoadIcon();
            name = config?.LocalizeName();
            description = config?.HasDescription() == true ? config.LocalizeDescription() : null;
        }

        public string? GetId() => null;
    }
}
