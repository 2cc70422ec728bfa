using Moonforge.Core;
using Moonforge.Engine.Text;

namespace Moonforge.Content;

/// <summary>Shows a text of the table on a label: the one that a template names, else that of its own object.</summary>
public sealed class LocalizeText : Component
{
    public Label? textfield;

    [TextKey]
    public string localizationKey = "";

    protected override void OnCreated()
    {
        textfield ??= GetComponent<Label>();
        if (localizationKey != "" && textfield.Exists())
            textfield.Text = LocalizationManager.instance.GetText(localizationKey);
        else
            Log.Warning("Could not localize textfield", this);
    }
}
