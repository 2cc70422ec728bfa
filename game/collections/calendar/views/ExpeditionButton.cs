using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>The way to the calendar.</summary>
public sealed class ExpeditionButton : BaseFeatureButton
{
    public override bool IsVisible() => ExpeditionManager.instance.IsEnabled();

    public override void OnFeatureButtonClick() => DialogHelper.DisplayExpeditionDialog();
}
