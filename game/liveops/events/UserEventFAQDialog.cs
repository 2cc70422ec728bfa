using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>How an event works.</summary>
public sealed class UserEventFAQDialog : ConfirmDialog
{
    public void Populate() => Populate(new Options
    {
        titleText = LocalizationManager.instance.GetPrefixedText("EventFAQ_", "Title"),
        messageText = LocalizationManager.instance.GetPrefixedText("EventFAQ_", "Message"),
    });
}
