using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Platform;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>What the ice asks for. When nothing is missing, it lets go of its gem and can be broken.</summary>
public sealed class BarrierDialog : BaseDialog
{
    public Label? messageText;
    public Button? acceptButton;
    public SceneObject? acceptButtonPlace;
    public Label? acceptButtonText;
    public Image? gemImage;

    /// <summary>Frees the gem, and then brings up the button.</summary>
    public Animator? gemAnimator;

    /// <summary>As many as there are kinds of tools.</summary>
    public List<QuestItemDisplay>? questItemDisplays;

    /// <summary>Where the guide points.</summary>
    public SceneObject? tutorialPointerTarget;

    public Options? options { get; private set; }

    public void Populate(Options? options)
    {
        this.options = options;
        if (options == null)
        {
            Log.Warning("Options are null.", this);
            return;
        }
        SetTitleText(options.titleText);
        messageText?.Text = options.messageText ?? "";
        gemImage?.Sprite = PrestigeManager.instance.GetActiveGem() ?? gemImage.Sprite;
        acceptButtonText?.Text = LocalizationManager.instance.GetText("Craft");
        PopulateAcceptButton(PopulateQuestItems());
    }

    public void PopulateAcceptButton(bool canCraft)
    {
        acceptButtonPlace?.SetActive(canCraft);
        if (canCraft)
            gemAnimator?.Play("Free");
    }

    public void ShowAcceptButton() => SetActive(acceptButton, true);

    public void OnAcceptButtonClick()
    {
        if (isClosing)
            return;
        LogManager.instance.AddBreadcrumb($"{GetType().Name}:OnAcceptButtonClick");
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, "confirm_button");
        Close();
        options?.acceptButtonCallback.Raise();
    }

    /// <summary>Shows the tools in the order in which they come first. True when none is missing.</summary>
    private bool PopulateQuestItems()
    {
        var order = QuestItemManager.instance.GetRandomRequiredQuestItemOrder(PrestigeManager.instance.GetTotalPrestigeLevel());
        var collected = order.Take(PrestigeManager.instance.GetQuestsCompleted()).ToLookup(name => name);
        var kinds = order.CountBy(name => name).ToList();
        for (var i = 0; i < questItemDisplays?.Count; i++)
        {
            var item = i < kinds.Count ? QuestItemManager.instance.GetQuestItem(kinds[i].Key) : null;
            questItemDisplays[i].SetActive(item != null);
            if (item != null)
                questItemDisplays[i].Populate(item, collected[kinds[i].Key].Count(), kinds[i].Value);
        }
        return kinds.TrueForAll(kind => collected[kind.Key].Count() >= kind.Value);
    }

    public sealed class Options
    {
        public string? titleText;
        public string? messageText;
        public Action? acceptButtonCallback;
    }
}
