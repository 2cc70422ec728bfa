namespace Moonforge.Session;

/// <summary>The names of an account: the one shown in the game, and that of the publisher account, if one is linked.</summary>
public sealed class AccountInfo
{
    public string? DisplayName { get; set; }

    public string? PivoraUserName { get; set; }
}
