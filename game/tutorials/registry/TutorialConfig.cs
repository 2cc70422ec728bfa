using System.Numerics;
using Moonforge.Core;
using Moonforge.Engine.Templates;
using Moonforge.Rules;

namespace Moonforge.Tutorials;

/// <summary>What one tutorial says and points at, and when it may start.</summary>
[RecordFamily]
public class TutorialConfig
{
    public string? name;

    /// <summary>The class that guides the player.</summary>
    public string? typeName;

    /// <summary>The mode in which it may start; none asks for no mode.</summary>
    public GameMode gameMode = GameMode.Default;

    /// <summary>The mode whose state remembers that it is finished.</summary>
    public GameMode saveGameMode = GameMode.Default;

    public List<IPrerequisite>? prereqs = [];

    /// <summary>The dialog that must be on top before anybody speaks.</summary>
    public string? displayedDialogName;

    /// <summary>Speakers leave the dialog below them in view.</summary>
    public bool stackDialog;

    /// <summary>Seconds before anybody speaks.</summary>
    public float delay;

    /// <summary>How many messages there are.</summary>
    public int narratorSteps;

    /// <summary>Who speaks each of them.</summary>
    public List<NarratorPanel.Options>? narratorOptions;

    public bool navPointerDisabled;

    [TemplateName]
    public string? buttonPointerPrefabName = TutorialManager.POINTER_BOTTOM_RIGHT_PREFAB_NAME;

    public Vector3 buttonPointerOffset;

    public Vector3 buttonPointerScale = Vector3.One;
}
