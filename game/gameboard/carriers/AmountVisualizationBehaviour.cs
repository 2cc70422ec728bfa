using Moonforge.Core;

namespace Moonforge.Board;

/// <summary>Shows how full something is by things that pop up in it one after another.</summary>
public sealed class AmountVisualizationBehaviour : BaseBehaviour
{
    private const float DELAY_TIME_PER_APPEARING_ELEMENT = 0.09f;

    public SceneObject? elementsContainer;

    /// <summary>Things come without a sound, since nobody has sent for them.</summary>
    public bool isSilent;

    private readonly List<AmountVisualizationElement> m_visualizationElements = [];
    private int m_currentVisualizedAmount;

    public int totalElements => m_visualizationElements.Count;

    /// <summary>Finds the things, and hides them.</summary>
    public void Populate()
    {
        m_visualizationElements.Clear();
        foreach (var child in elementsContainer?.Children ?? [])
        {
            if (child.GetComponent<AmountVisualizationElement>() is not { } element)
                continue;
            element.Reset();
            m_visualizationElements.Add(element);
        }
    }

    /// <summary>From 0 to 1; the least bit shows one thing.</summary>
    public void RefreshPercentage(float percentage)
    {
        m_currentVisualizedAmount = (int)MathF.Ceiling(totalElements * percentage);
        RefreshElements(animate: true);
    }

    public void RefreshElements(bool animate)
    {
        var appearing = 0;
        for (var i = 0; i < m_visualizationElements.Count; i++)
        {
            var element = m_visualizationElements[i];
            var isVisible = i < m_currentVisualizedAmount;
            element.isSilent = isSilent;
            var appears = isVisible && !element.visible;
            element.SetVisible(isVisible, appearing * DELAY_TIME_PER_APPEARING_ELEMENT, animate && Object.ActiveInTree);
            if (appears)
                appearing++;
        }
    }
}
