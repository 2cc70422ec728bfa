using Moonforge.Core;

namespace Moonforge.Production;

/// <summary>How far a resource that comes by itself is on its way to the next payout.</summary>
public class ResourceGeneratorModel : BaseModel
{
    public float generatorTime;
}
