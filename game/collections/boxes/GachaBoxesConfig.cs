using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>The boxes of a game mode, in the order in which they are shown.</summary>
public class GachaBoxesConfig
{
    public List<IPrerequisite>? prereqs;

    public List<GachaBoxConfig>? gachaBoxes;

    /// <summary>Files with a box each, which come behind the others.</summary>
    [ConfigFile("gacha_boxes")]
    public List<string>? gachaBoxFiles;

    /// <summary>False when there is a box of that name already.</summary>
    public bool TryAddGachaBox(GachaBoxConfig box)
    {
        gachaBoxes ??= [];
        if (gachaBoxes.Exists(other => other?.name == box.name))
            return false;
        gachaBoxes.Add(box);
        return true;
    }
}
