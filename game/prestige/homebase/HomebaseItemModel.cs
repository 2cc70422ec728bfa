using Moonforge.Core;

namespace Moonforge.Prestige;

public class HomebaseItemModel : BaseModel
{
    public string? itemId;
}
