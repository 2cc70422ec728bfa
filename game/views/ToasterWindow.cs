using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Views;

/// <summary>A note that slides in, stays for a moment and goes.</summary>
public class ToasterWindow : BaseBehaviour
{
    public class Options
    {
        public string? title;
        public string? description;
        public Sprite? sprite;
    }
}
