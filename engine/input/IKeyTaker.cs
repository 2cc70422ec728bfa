namespace Moonforge.Engine.Input;

/// <summary>Gets the keys in place of everybody else, while it is the <see cref="Keyboard.Taker"/>.</summary>
public interface IKeyTaker
{
    void OnKey(Key key);
}
