using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Views;

/// <summary>The frame that dialogs share: title, close button, spinner and art around the contents.</summary>
public class BaseDialogFrame : BaseBehaviour
{
    public Label? titleText;

    public Button? closeButton;

    /// <summary>Where a guide shows the way back.</summary>
    public SceneObject? closeTutorialPointerTarget;

    /// <summary>Parent of the dialog.</summary>
    public SceneObject? contentPanel;

    public SceneObject? spinner;

    public Image? background;

    public Image? header;

    [SpriteKey("Dialog_")]
    public string backgroundKey = "Background";

    [SpriteKey("Dialog_")]
    public string headerKey = "Header";

    public BaseDialog? contents { get; private set; }

    /// <summary>Takes a dialog in.</summary>
    public void Populate(BaseDialog inContents)
    {
        contents = inContents;
        if (contentPanel.Exists())
        {
            SceneObjectUtil.DestroyChildren(contentPanel);
            if (inContents.Exists())
            {
                inContents.frame = this;
                SceneObjectUtil.AttachChild(contentPanel, inContents.Object);
            }
        }
        else
        {
            Log.Warning("Contents Panel reference is null.", this);
        }
        if (background.Exists())
            SetBackground(SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("Dialog_", backgroundKey));
        if (header.Exists())
            SetHeader(SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("Dialog_", headerKey));
    }

    public void SetTitleText(string? title)
    {
        if (!titleText.Exists())
            Log.Warning("Cannot set title text; title text property is not set.", this);
        else if (title == null)
            Log.Warning("Cannot set title text; title is null.", this);
        else
            (titleText.Text, titleText.UpperCase) = (title, true);
    }

    public void SetCloseButtonActive(bool value) => closeButton?.Object.SetActive(value);

    public void SetCloseButtonInteractable(bool value) => closeButton?.Interactable = value;

    public void SetSpinnerActive(bool value) => spinner?.SetActive(value);

    public void SetBackground(Sprite? sprite) => background?.Sprite = sprite;

    public void SetHeader(Sprite? sprite) => header?.Sprite = sprite;

    public virtual void OnCloseButtonClick()
    {
        if (contents.Exists())
            contents.OnCloseButtonClick();
    }

    protected override void OnCreated() => SetSpinnerActive(false);
}
