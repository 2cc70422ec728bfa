using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Text;

namespace Moonforge.Prestige;

/// <summary>The loading picture while the town moves on: the moon turns below the walkers, and the next season comes up.</summary>
public sealed class PrestigeTransition : BaseBehaviour
{
    /// <summary>By season, from the first one on.</summary>
    private static readonly string[] s_states = ["transition_Summer", "transition_Autumn", "transition_Winter", "transition_Spring"];

    public Animator? animator;
    public Label? craterText;

    /// <summary>The moon turns until the season has come up.</summary>
    public bool isTurning { get; private set; }

    public void Populate(int prestigeLevel)
    {
        isTurning = true;
        craterText?.Text = LocalizationManager.instance.GetText("PrestigeTransition_Crater", new Dictionary<string, string>
        {
            ["level"] = prestigeLevel.ToString(),
        });
        animator?.Play(s_states.ElementAtOrDefault(PrestigeManager.instance.GetLevelSeason(prestigeLevel) - 1) ?? s_states[0]);
    }

    public void FinishTurning() => isTurning = false;

    protected override void OnDisabled() => isTurning = false;
}
