using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>A switch: each tap turns it on or off. In a <see cref="ToggleGroup"/> one turns the others off.</summary>
public class Toggle : Control, IPointerClick
{
    /// <summary>Shown while the toggle is on.</summary>
    public SceneObject? OnMark;

    /// <summary>Shown while the toggle is off.</summary>
    public SceneObject? OffMark;

    private bool _isOn;

    /// <summary>Raised after each change, by the player or by code.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            if (Object is not { IsTemplate: false })
                return;
            ShowMarks();
            if (value)
                Object.GetComponentInParents<ToggleGroup>()?.TurnOthersOff(this);
            Changed.Raise(value);
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable)
            Refuse();
        else if (!IsOn || Object.GetComponentInParents<ToggleGroup>() == null)
            IsOn = !IsOn;
    }

    protected internal override void OnCreated() => ShowMarks();

    private void ShowMarks()
    {
        OnMark?.SetActive(_isOn);
        OffMark?.SetActive(!_isOn);
    }
}
