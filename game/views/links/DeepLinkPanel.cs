using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.Views;

/// <summary>Tells within a screen or dialog what another one has to offer, and leads there.</summary>
public sealed class DeepLinkPanel : BaseBehaviour
{
    public Image? deepLinkIconImage;
    public Label? deepLinkText;
    public Label? deepLinkButtonText;

    private Action? m_onClick;

    /// <summary>The link bears the name of the screen that it stands in.</summary>
    public void Populate(string linkName, Action? onClick)
    {
        var texts = LocalizationManager.instance;
        SetSprite(deepLinkIconImage, SpriteManager.instance.LoadPrefixedSprite("DeepLinkIcon_", linkName));
        SetText(deepLinkText, texts.GetPrefixedText("DeepLink_", linkName));
        SetText(deepLinkButtonText, texts.GetPrefixedText("DeepLink_", linkName + "_Button"));
        m_onClick = onClick ?? m_onClick;
    }

    public void OnLinkButtonClick() => m_onClick?.Invoke();
}
