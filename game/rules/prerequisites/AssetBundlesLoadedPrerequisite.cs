/*
 * Holds once all asset bundles are loaded or, with loaded false, until then.
 */
using Moonforge.Content;

namespace Moonforge.Rules;

public class AssetBundlesLoadedPrerequisite : BasePrerequisite
{
    public bool loaded = true;

    public override bool Check() => AssetBundleManager.instance.AreAllBundlesLoaded() == loaded;
}
