using System.Globalization;
using System.Numerics;
using System.Text;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;

namespace Moonforge.Engine.UI;

/// <summary>
/// A line that the player writes, on the control's label. It has the keyboard from a tap on it until a tap elsewhere or
/// Escape. The label heeds no marks and begins at the left.
/// </summary>
public class TextField : Control, ITextTaker
{
    /// <summary>Shown while nothing is written.</summary>
    public SceneObject? Hint;

    /// <summary>Stands before the next letter, on the left side of the label.</summary>
    public SceneObject? Caret;

    // In whole characters, so that none is ever cut in two.
    private readonly List<Rune> _letters = [];
    private int _caret;

    public TextField() => GivesWay = false;

    /// <summary>Raised after each change, by the player or by code.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Raised by Enter.</summary>
    public Action? Submitted { get; set; }

    /// <summary>Escape was pressed, and the keyboard is free again.</summary>
    public Action? Cancelled { get; set; }

    /// <summary>How many characters it takes.</summary>
    public int MaxLength { get; set; } = int.MaxValue;

    public string Text
    {
        get => string.Concat(_letters);
        set
        {
            _letters.Clear();
            _caret = 0;
            Insert(value);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsUsable)
            return;
        Keyboard.Taker = this;
        var place = pointer.PlaceIn(Label!.Object).X - Label.Object.LocalRect.Left;
        _caret = Enumerable.Range(0, _letters.Count + 1).MinBy(letter => MathF.Abs(Label.StartOf(letter) - place));
    }

    void ITextTaker.OnText(string text) => Insert(text);

    void IKeyTaker.OnKey(Key key)
    {
        switch (key)
        {
            case Key.Enter:
                Submitted.Raise();
                break;
            case Key.Escape:
                Keyboard.Taker = null;
                Cancelled.Raise();
                break;
            case Key.Left:
                _caret = Math.Max(_caret - 1, 0);
                break;
            case Key.Right:
                _caret = Math.Min(_caret + 1, _letters.Count);
                break;
            case Key.Home:
                _caret = 0;
                break;
            case Key.End:
                _caret = _letters.Count;
                break;
            case Key.Backspace when _caret > 0:
                Remove(--_caret);
                break;
            case Key.Delete when _caret < _letters.Count:
                Remove(_caret);
                break;
        }
    }

    protected internal override void OnCreated() => ShowText();

    protected internal override void OnAnimate()
    {
        base.OnAnimate();
        var isWriting = Keyboard.Taker == this;
        Caret?.SetActive(isWriting);
        if (isWriting && Caret != null)
            Caret.AnchoredPosition = new Vector2(Label!.StartOf(_caret), Caret.AnchoredPosition.Y);
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        if (Keyboard.Taker == this)
            Keyboard.Taker = null;
    }

    private void Insert(string text)
    {
        var letters = text.EnumerateRunes().Where(IsSeen).Take(MaxLength - _letters.Count).ToList();
        _letters.InsertRange(_caret, letters);
        _caret += letters.Count;
        OnTextChanged();
    }

    private void Remove(int letter)
    {
        _letters.RemoveAt(letter);
        OnTextChanged();
    }

    private void OnTextChanged()
    {
        ShowText();
        Changed.Raise(Text);
    }

    private void ShowText()
    {
        Label?.Text = Text;
        Hint?.SetActive(_letters.Count == 0);
    }

    /// <summary>Whether a character stands on a line, in place of breaking or steering it.</summary>
    private static bool IsSeen(Rune letter) => Rune.GetUnicodeCategory(letter)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);
}
