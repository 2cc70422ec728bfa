using Microsoft.Data.Sqlite;
using Moonforge.Engine.Assets;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

/// <summary>Something happens to the player's files between two starts. A town of 600 Lumen survives it.</summary>
public sealed class DamageTests : StartedGameTest
{
    private static readonly Dictionary<string, Action> s_damages = new()
    {
        ["device lost"] = () => File.Delete(Device),
        ["device emptied"] = () => File.WriteAllText(Device, ""),
        ["device overwritten"] = () => File.WriteAllText(Device, new string('x', 8192)),
        ["backend lost"] = () => File.Delete(Backend),
        ["backend a byte short"] = () => Shorten(Backend, 1),
        ["backend a page short"] = () => Shorten(Backend, 4096),
        ["a letter wrong"] = () => Change(Backend, "UPDATE userData SET value = replace(value, '600', '6x0')"),
        ["a digit wrong"] = () => Change(Backend, "UPDATE userData SET value = replace(value, '600', '100')"),
        ["town emptied"] = () => Change(Backend, "UPDATE userData SET value = ''"),
        ["town lost"] = () => Change(Backend, "DELETE FROM userData"),
        ["town lost, by an older program"] = () => Change(Backend, "UPDATE userData SET value = '', checksum = NULL"),
        ["account's name wrong"] = () => Change(Device, "UPDATE settings SET value = '0000' || substr(value, 5) WHERE key = 'guid'"),
        ["everything unreadable"] = () =>
        {
            Change(Backend, "UPDATE userData SET value = replace(value, ':', '')");
            Change(Device, "UPDATE settings SET value = replace(value, ':', '')");
        },
    };

    public static TheoryData<string> Damages => [.. s_damages.Keys];

    private static string Device => UserFolder.PathOf("device.db");

    private static string Backend => UserFolder.PathOf("backend.db");

    [Theory]
    [MemberData(nameof(Damages))]
    public void An_older_town_comes_back_and_the_player_is_told(string damage)
    {
        StartGame();
        User!.resources["Points"] = 600;
        RestartProgram();
        RestartProgram(s_damages[damage]);
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Contains("A torn page", Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);

        RestartProgram();
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Null(Dialog);
    }

    [Fact]
    public void A_new_town_leaves_the_copy_of_a_lost_one_alone()
    {
        StartGame();
        RestartProgram(() =>
        {
            Change(Backend, "UPDATE userData SET value = '', checksum = NULL");
            Change(Device, "DELETE FROM settings WHERE key LIKE 'user_copy_%'");
        });
        Assert.Equal(SessionManager.LoadContext.NewUser, SessionManager.instance.loadContext);
        Assert.Single(Directory.GetFiles(UserFolder.Root, "backend.db.copy_*"));
    }

    /// <summary>What the device knew before doesn't open the account any more.</summary>
    [Theory]
    [InlineData("device lost")]
    [InlineData("backend lost")]
    public void Who_has_just_signed_in_stays_signed_in(string damage)
    {
        StartGame();
        User!.resources["Points"] = 600;
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        RestartProgram(s_damages[damage]);
        Assert.Equal(AuthContext.Pivora, PlayFabManager.instance.authContext);
        Assert.NotEqual(SessionManager.LoadContext.NewUser, SessionManager.instance.loadContext);
    }

    [Fact]
    public void What_the_services_can_t_write_down_stops_nobody()
    {
        Directory.CreateDirectory(UserFolder.PathOf("services.log"));
        StartGame();
        Assert.Empty(Errors);
    }

    private static void Shorten(string path, int bytes)
    {
        using var file = File.OpenWrite(path);
        file.SetLength(file.Length - bytes);
    }

    private static void Change(string path, string statement)
    {
        using var database = new SqliteConnection($"Data Source={path};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = statement;
        command.ExecuteNonQuery();
    }
}
