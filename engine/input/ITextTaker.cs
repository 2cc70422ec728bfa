namespace Moonforge.Engine.Input;

/// <summary>Gets what the keys write, too. A key that is held comes again and again.</summary>
public interface ITextTaker : IKeyTaker
{
    /// <summary>Letters, or a whole text that is pasted.</summary>
    void OnText(string text);
}
