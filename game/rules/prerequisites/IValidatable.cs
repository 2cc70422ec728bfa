namespace Moonforge.Rules;

/// <summary>A condition that developer tools can force by changing what it reads. Both tell whether they changed anything.</summary>
public interface IValidatable
{
    bool TryValidate();

    bool TryInvalidate();
}
