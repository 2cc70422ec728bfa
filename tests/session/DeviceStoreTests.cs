using Microsoft.Data.Sqlite;
using Moonforge.Services;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

public sealed class DeviceStoreTests : SceneTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("moonforge").FullName;

    private string File => Path.Combine(_folder, "device.db");

    [Fact]
    public void Values_keep_their_kinds_and_only_saved_ones_last()
    {
        using (var store = new DeviceStore(File))
        {
            store.Set("whole", 7);
            store.Set("part", 0.1f);
            store.Set("text", "1");
            store.Set("gone", 1);
            store.Save();
            store.Delete("gone");
            store.Save();
            store.Set("unsaved", 1);
            // As a program finds it that starts after a sudden end of this one.
            foreach (var file in Directory.GetFiles(_folder))
                System.IO.File.Copy(file, file.Replace("device", "copy"));
        }
        using var copy = new DeviceStore(File.Replace("device", "copy"));
        Assert.Equal([7, 0.1f, "1", null, null], new[] { "whole", "part", "text", "gone", "unsaved" }.Select(copy.Get));
    }

    [Fact]
    public void What_can_t_be_saved_is_saved_later()
    {
        using (var store = new DeviceStore(File))
        using (var thief = new SqliteConnection($"Data Source={File};Pooling=False"))
        {
            thief.Open();
            using var command = thief.CreateCommand();
            command.CommandText = "ALTER TABLE settings RENAME TO stolen";
            command.ExecuteNonQuery();
            store.Set("whole", 7);
            store.Save();
            Assert.Single(Complaints);
            command.CommandText = "ALTER TABLE stolen RENAME TO settings";
            command.ExecuteNonQuery();
        }
        using var next = new DeviceStore(File);
        Assert.Equal(7, next.Get("whole"));
    }

    [Fact]
    public void A_damaged_file_is_kept_aside()
    {
        const string Text = "This was a store once; now it is something that somebody wrote over it.";
        System.IO.File.WriteAllText(File, Text);
        using (var store = new DeviceStore(File))
        {
            Assert.Null(store.Get("whole"));
            store.Set("whole", 8);
        }
        using (var store = new DeviceStore(File))
            Assert.Equal(8, store.Get("whole"));
        var aside = Assert.Single(Directory.GetFiles(_folder, "*.unreadable_*"));
        Assert.Equal(Text, System.IO.File.ReadAllText(aside));
        Assert.Contains(aside, Assert.Single(Complaints));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
