using Microsoft.Data.Sqlite;
using Moonforge.Engine.Assets;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

/// <summary>Something happens to the player's files between two starts. A town of 600 Lumen survives it.</summary>
public sealed class DamageTests : StartedGameTest
{
    private const string NoChecksum = "PRAGMA user_version = 0";
    private const string WrongId = "UPDATE settings SET value = '0000' || substr(value, 5) WHERE key = 'guid'";

    /// <summary>What was done, and whether the player is told that something is older.</summary>
    private static readonly Dictionary<string, (Action Damage, bool IsTold)> s_damages = new()
    {
        ["device lost"] = (() => Lose(Device), true),
        ["device lost with its copy"] = (() => Lose(Device, CopyOf(Device)), false),
        ["device emptied"] = (() => File.WriteAllText(Device, ""), true),
        ["device overwritten"] = (() => File.WriteAllText(Device, new string('x', 8192)), true),
        ["device's column renamed"] = (() => Change(Device, "ALTER TABLE settings RENAME COLUMN kind TO kjnd"), true),
        ["device's id wrong"] = (() => Change(Device, WrongId), true),
        ["device's id wrong, also in the copy"] = (() =>
        {
            Change(Device, WrongId);
            Change(CopyOf(Device), WrongId);
        }, true),
        ["device's id wrong, by an older program"] = (() => Change(Device, WrongId, NoChecksum), false),
        ["backend lost"] = (() => Lose(Backend), true),
        ["backend lost with its copy"] = (() => Lose(Backend, CopyOf(Backend)), true),
        ["backend a byte short"] = (() => Shorten(Backend, 1), true),
        ["backend a page short"] = (() => Shorten(Backend, 4096), true),
        ["a letter wrong"] = (() => Change(Backend, "UPDATE userData SET value = replace(value, '600', '6x0')"), true),
        ["a digit wrong"] = (() => Change(Backend, "UPDATE userData SET value = replace(value, '600', '100')"), true),
        ["town lost"] = (() => Change(Backend, "DELETE FROM userData"), true),
        ["town lost, by an older program"] = (() => Change(Backend, "UPDATE userData SET value = ''", NoChecksum), true),
        ["town known to the backend's copy alone"] = (() =>
        {
            Change(Backend, "DELETE FROM userData", NoChecksum);
            Change(Device, "DELETE FROM settings WHERE key LIKE 'user_copy_%'", NoChecksum);
        }, true),
        ["town older on the device than in the backend's copy"] = (() =>
        {
            Change(Backend, "DELETE FROM userData", NoChecksum);
            Change(Device, "UPDATE settings SET value = replace(value, '600', '100') WHERE key LIKE 'user_copy_%'", NoChecksum);
        }, true),
        ["account lost, town unreadable in the copy"] = (() =>
        {
            Change(Backend, "DELETE FROM accounts");
            Change(CopyOf(Backend), "UPDATE userData SET value = replace(value, ':', '')");
            Lose(Device, CopyOf(Device));
        }, true),
        ["journals lost, with all since the very first start"] = (() =>
        {
            Change(Device, "DELETE FROM settings", NoChecksum);
            Change(Backend, "DELETE FROM userData", "DELETE FROM accounts", NoChecksum);
        }, true),
        ["copies lost"] = (() => Lose(CopyOf(Device), CopyOf(Backend)), false),
    };

    public static TheoryData<string> Damages => [.. s_damages.Keys];

    private static string Device => UserFolder.PathOf("device.db");

    private static string Backend => UserFolder.PathOf("backend.db");

    [Theory]
    [MemberData(nameof(Damages))]
    public void The_town_comes_back(string damage)
    {
        StartGame();
        User!.resources["Points"] = 600;
        RestartProgram();
        RestartProgram(s_damages[damage].Damage);
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Equal(s_damages[damage].IsTold, Player.ReadTexts("DialogCanvas").Contains("A torn page", StringComparer.OrdinalIgnoreCase));

        RestartProgram();
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Null(Dialog);
    }

    /// <summary>The next copy is made as soon as somebody is in.</summary>
    [Fact]
    public void A_town_that_has_just_come_back_survives_a_sudden_end()
    {
        StartGame();
        User!.resources["Points"] = 600;
        RestartProgram();
        EndProgram(s_damages["town older on the device than in the backend's copy"].Damage);
        BeginGame();
        WaitUntil(() => SessionManager.instance.initialized);
        Frames(5);
        KillProgram();
        StartGame();
        Assert.Equal(600, User!.resources["Points"]);
    }

    /// <summary>What the device knew before doesn't open the account any more.</summary>
    [Theory]
    [InlineData("device lost")]
    [InlineData("backend lost")]
    public void Who_has_just_signed_in_stays_signed_in(string damage)
    {
        StartGame();
        User!.resources["Points"] = 600;
        SignIn("Nell");
        RestartProgram(s_damages[damage].Damage);
        Assert.Equal(AuthContext.Pivora, PlayFabManager.instance.authContext);
        Assert.NotEqual(SessionManager.LoadContext.NewUser, SessionManager.instance.loadContext);
    }

    /// <summary>Somebody has put back a file of the day before. It is sound, but the other one has gone on.</summary>
    [Theory]
    [InlineData("device.db", 600)]
    [InlineData("backend.db", 100)]
    public void A_file_that_is_older_than_the_other_hides_no_town(string file, double expected)
    {
        byte[] older = [];
        StartGame();
        User!.resources["Points"] = 100;
        RestartProgram(() => older = File.ReadAllBytes(UserFolder.PathOf(file)));
        SignIn("Nell");
        User!.resources["Points"] = 600;
        RestartProgram();
        RestartProgram(() => File.WriteAllBytes(UserFolder.PathOf(file), older));
        Assert.Equal(expected, User!.resources["Points"]);
    }

    [Fact]
    public void Nobody_gets_the_town_of_another_name_in_place_of_his_own()
    {
        byte[] older = [];
        StartGame();
        SignIn("Nell");
        User!.resources["Points"] = 600;
        RestartProgram(() => older = File.ReadAllBytes(Backend));
        Services.Publisher.SignIn(null);
        WaitForRestart();
        SignIn("Bram");
        User!.resources["Points"] = 70;
        RestartProgram();
        RestartProgram(() => File.WriteAllBytes(Backend, older));
        Assert.Equal(70, User!.resources["Points"]);
        Services.Publisher.SignIn("Nell");
        WaitForRestart();
        Assert.Equal(600, User!.resources["Points"]);
    }

    [Theory]
    [InlineData("device emptied", 700)]
    [InlineData("backend lost", 600)]
    public void A_window_that_is_never_closed_risks_a_day_at_most(string damage, double expected)
    {
        StartGame();
        User!.resources["Points"] = 600;
        SessionManager.instance.SaveUserImmediately();
        Frames(5);
        Frames(2, 24 * 3600);
        User.resources["Points"] = 700;
        RestartProgram(s_damages[damage].Damage);
        Assert.Equal(expected, User!.resources["Points"]);
    }

    [Fact]
    public void What_the_services_can_t_write_down_stops_nobody()
    {
        Directory.CreateDirectory(UserFolder.PathOf("services.log"));
        StartGame();
        Assert.Empty(Errors);
    }

    private void SignIn(string name)
    {
        Services.Publisher.SignIn(name);
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
    }

    private static string CopyOf(string path) => path + ".copy";

    private static void Lose(params string[] paths) => Array.ForEach(paths, File.Delete);

    private static void Shorten(string path, int bytes)
    {
        using var file = File.OpenWrite(path);
        file.SetLength(file.Length - bytes);
    }

    private static void Change(string path, params string[] statements)
    {
        using var database = new SqliteConnection($"Data Source={path};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = string.Join(";", statements);
        command.ExecuteNonQuery();
    }
}
