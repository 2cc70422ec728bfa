using Halvix;

namespace Moonforge.Board;

/// <summary>A porter who looks the other way.</summary>
public sealed class McguffinDrone : GeneratorDrone
{
    protected override string walkToStorageTrigger => AnimatorParameterNames.WALK_LEFT;

    protected override string walkBackTrigger => AnimatorParameterNames.WALK_RIGHT;
}
