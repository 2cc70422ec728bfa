/*
 * Gives TestCell.mode its values; an unset field is Alpha, being zero.
 */
namespace Moonforge.Tests.Templates;

public enum TestMode
{
    Alpha,
    Beta,
}
