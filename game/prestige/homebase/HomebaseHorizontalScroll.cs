using Moonforge.Core;
using Moonforge.Engine.UI;

namespace Moonforge.Prestige;

/// <summary>Brings a thing into view from the beginning of the list, so that the player sees that there is more.</summary>
public sealed class HomebaseHorizontalScroll : BaseBehaviour
{
    public ScrollView? scrollRect;

    /// <summary>Seconds for the way.</summary>
    public float scrollDuration = 1;

    private Routine? m_scrolling;

    /// <summary>Cells are counted from 1. The first one is where the list begins.</summary>
    public void GoToCell(int index)
    {
        m_scrolling?.Stop();
        m_scrolling = StartSteps(AutoScroll(index));
    }

    private IEnumerator<Wait> AutoScroll(int index)
    {
        // Only then are the cells in their places, and those of the last list gone.
        yield return Wait.NextFrame;
        var count = scrollRect?.Content?.Children.Count ?? 0;
        if (count == 0)
            yield break;
        var end = index == 1 ? 0 : (float)index / count;
        // The player's own hand ends it.
        for (var passed = 0f; passed < 1 && !scrollRect!.IsDragging;)
        {
            passed = Math.Min(passed + Clock.DeltaTime / scrollDuration, 1);
            scrollRect.HorizontalPosition = passed * end;
            yield return Wait.NextFrame;
        }
    }
}
