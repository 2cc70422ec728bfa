using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Text;

namespace Moonforge.Tutorials;

/// <summary>Shows who speaks, and in which mood.</summary>
public class NarratorPanel : BaseBehaviour
{
    public SceneObject? narratorNameContainer;
    public Label? narratorNameText;

    /// <summary>Has the figure.</summary>
    public SceneObject? narratorContainer;

    public Options? options { get; private set; }

    public Narrator? narrator { get; private set; }

    /// <summary>Whoever is there already only changes the mood.</summary>
    public virtual void ShowNarrator(Options? options)
    {
        options ??= CommonNarrator.DEFAULT_NEUTRAL;
        var isNew = this.options?.narratorName != options.narratorName;
        this.options = options;
        if (isNew)
            LoadNarrator();
        if (narrator.Exists())
            PlayNarrator();
        narratorNameText?.Text = LocalizationManager.instance.GetPrefixedText("NarratorName_", options.narratorName);
    }

    public void PlayNarrator()
    {
        if (options == null)
            Log.Warning("Cannot play narrator; options are not set.", this);
        else if (string.IsNullOrEmpty(options.narratorState))
            Log.Warning("Cannot play narrator; state is not set.", this);
        else if (!narrator.Exists())
            Log.Warning("Cannot play narrator; narrator is not set.", this);
        else
            narrator.PlayState(options.narratorState);
    }

    public virtual void LoadNarrator()
    {
        ReleaseNarrator();
        if (!HasName())
            return;
        var figure = AssetPoolManager.instance.LoadAsset("Narrator_" + options!.narratorName);
        narrator = figure?.GetComponent<Narrator>();
        if (!narrator.Exists() || !narratorContainer.Exists())
        {
            AssetPoolManager.instance.ReleaseAsset(figure);
            narrator = null;
            return;
        }
        figure!.SetParent(narratorContainer);
        figure.Fill();
        figure.LocalScale = narrator.scale;
    }

    public virtual void ReleaseNarrator()
    {
        if (narrator.Exists())
            AssetPoolManager.instance.ReleaseAsset(narrator.Object);
        narrator = null;
    }

    protected override void OnDestroyed()
    {
        if (!GameManager.quitting && AssetPoolManager.exists)
            ReleaseNarrator();
    }

    protected bool HasName()
    {
        if (options == null)
            Log.Warning("Cannot create narrator; options are not set.", this);
        else if (string.IsNullOrEmpty(options.narratorName))
            Log.Warning("Cannot create narrator; name is not set.", this);
        return !string.IsNullOrEmpty(options?.narratorName);
    }

    /// <summary>A character and its mood.</summary>
    public class Options
    {
        [TextKey("NarratorName_")]
        [TemplateName("Narrator_")]
        public string? narratorName;
        public string narratorState = NarratorStateName.NEUTRAL;
    }
}
