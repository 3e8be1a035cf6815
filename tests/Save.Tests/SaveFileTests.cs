using Engine;
using Game.Save;
using Game.Services;
using GameProtocol;
using Qel.Net;

namespace Save.Tests;

/// <summary>Whatever happens to the disk, the player goes on with the last good state.</summary>
public sealed class SaveFileTests : SaveTest
{
    [Fact]
    public void What_was_saved_is_there_after_a_restart()
    {
        Player.SetUserName("甲\"乙");
        Player.SaveExtra.AddLayerCount(2, 3);
        Player.mHarvest.AddItem(new(TableTool.PropType.eEquip, 30101, 4));
        Player.Use_Gold(30, false);
        Restart();
        Assert.Contains("\"CurrentStage\":1,\"StageLayerNum\":0,", NetEncrypt.DesDecrypt(File.ReadAllText(SaveFile), FileUtils.EncryptKey));
        Assert.Equal("甲\"乙", Player.GetUserName());
        Assert.Equal(1, Player.SaveExtra.GetLayerCount(2, 3));
        Assert.Equal(4, Player.mHarvest.mItems[30101].count);
        Assert.Equal(70, Player.GetGold());
        Assert.Empty(Said);
    }

    [Fact]
    public void Two_who_share_a_device_each_keep_what_they_have_done()
    {
        const int feat = 3003;
        Player.Achieve_SetGot(feat);
        Player.ChangePlayer("Anna", "Ben");
        Assert.False(Player.Achieve_Isgot(feat));
        Restart();
        Player.ChangePlayer("Ben", "Anna");
        Assert.True(Player.Achieve_Isgot(feat));
    }

    [Fact]
    public void Requests_that_wait_for_the_network_outlive_every_game()
    {
        NetManager.mNetCache.Add(new() { sendcode = MessageType.MSG_REQ_LIFE_TRANS, data = new CLifeTransPacket { m_nTransID = 5 } },
            reduce_count: false);
        for (var game = 0; game < 2; game++)
        {
            Restart();
            Assert.Equal(5u, Assert.IsType<CLifeTransPacket>(Assert.Single(NetManager.mNetCache.mList).data).m_nTransID);
        }
    }

    [Fact]
    public void Many_changes_are_written_once_and_unreadable_for_others()
    {
        var written = 0;
        Disk = () => Interlocked.Increment(ref written);
        for (var i = 0; i < 20; i++)
            Player.UpdateNetID();
        Assert.False(File.Exists(SaveFile));
        Frames(61);
        Player.Writer.Flush();
        Assert.Equal(OneSave, written);
        Assert.Matches("^[A-Za-z0-9+/]+=*$", File.ReadAllText(SaveFile));
    }

    [Fact]
    public void A_record_that_cannot_be_written_spoils_nothing_that_waits()
    {
        var file = Path.Combine(Path.GetDirectoryName(SaveFile)!, "waits.txt");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        Disk = static () => throw new IOException("full");
        using (var writer = new SaveWriter(""))
        {
            writer.Write(file, new Dictionary<string, float> { ["good"] = 1 });
            writer.Flush();
            Assert.ThrowsAny<ArgumentException>(() => writer.Write(file, new Dictionary<string, float> { ["a"] = 1, ["b"] = float.NaN }));
            Disk = static () => { };
        }

        Assert.Equal("{\"good\":1.0}", File.ReadAllText(file));
    }

    [Theory]
    [InlineData("")]
    [InlineData("bm90aGluZw==")]
    [InlineData("{\"userInfo\":{\"UserName\":\"x\"}}")]
    public void An_unreadable_file_is_set_aside_and_its_copy_taken(string damaged)
    {
        Player.SetUserName("first");
        Restart();
        Player.SetUserName("second");
        Restart();
        File.WriteAllText(SaveFile, damaged);
        Restart();
        Assert.Equal("second", Player.GetUserName());
        Assert.Equal(damaged, File.ReadAllText(SaveFile + ".bad"));
        Assert.Contains(Said, line => line.Contains("localsave.txt.bad"));
        Restart();
        Assert.Equal("second", Player.GetUserName());
        Restart();
        File.Delete(SaveFile);
        Assert.Equal("second", Player.GetUserName());
    }

    [Fact]
    public void A_game_killed_while_writing_leaves_the_old_file_whole()
    {
        Player.SetUserName("old");
        Restart();
        Player.SetUserName("new");
        var step = 0;
        // However long this test takes, and however often the game tries again meanwhile.
        Disk = () =>
        {
            if (++step >= 2)
                throw new IOException("No space left on device");
        };
        Frames(61);
        Player.Writer.Flush();
        Assert.Contains("\"old\"", NetEncrypt.DesDecrypt(File.ReadAllText(SaveFile), FileUtils.EncryptKey));
        Assert.Single(Said, line => line.Contains("localsave.txt"));

        Disk = null;

        // There is space again: what could not be written then is written at the end of the game.
        Restart();
        Assert.Equal("new", Player.GetUserName());
    }

    [Fact]
    public void A_disk_that_is_full_when_the_game_begins_costs_no_state()
    {
        Player.SetUserName("first");
        Restart();
        Player.SetUserName("second");
        Restart();
        Assert.Equal("second", Player.GetUserName());
        Disk = () => throw new IOException("No space left on device");
        Restart();
        Assert.Equal("second", Player.GetUserName());
        Player.SetUserName("lost");
        Restart();
        Assert.Equal("second", Player.GetUserName());
        File.WriteAllText(SaveFile, "damaged");
        Restart();
        Assert.Equal("second", Player.GetUserName());
        Assert.Contains(Said, line => line.Contains("localsave.txt.bad"));
    }

    [Fact]
    public void Settings_outlive_a_sudden_end()
    {
        var file = Path.Combine(Folder, "settings.json");
        Player.SetTipsIndex(7);
        Frames(301);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(file), TimeSpan.FromSeconds(20)));

        // The game is killed here: the next one finds only what is on the disk.
        var left = File.ReadAllText(file);
        Restart();
        File.WriteAllText(file, left);
        Singletons.Get<SettingsStore>().Open(file);
        Assert.Equal(7, Player.GetTipsIndex());
    }

    [Fact]
    public void Damaged_settings_are_set_aside_and_those_of_the_last_start_taken()
    {
        var file = Path.Combine(Folder, "settings.json");
        Player.SetTipsIndex(7);
        Restart();
        foreach (var damaged in new[] { "", "{\"a", "[1]" })
        {
            Singletons.Reset();
            File.WriteAllText(file, damaged);
            Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
            Singletons.Get<SettingsStore>().Open(file);
            Assert.Equal(damaged, File.ReadAllText(file + ".bad"));
            Restart();
            Assert.Equal(7, Player.GetTipsIndex());
        }
    }

    [Fact]
    public void A_file_of_another_version_keeps_what_it_knows()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(SaveFile)!);
        var text = """{"userInfo":{"UserName":"old","isInit":true,"Gold":7,"Unknown":[1]},"mMail":null,"mTimeBoxData":{"list":{"BoxChoose_DiamondNormal":{"maxcount":1,"count":0,"time":5}}}}""";
        File.WriteAllText(SaveFile, NetEncrypt.Encrypt_UTF8(text, FileUtils.EncryptKey));
        Assert.Equal(("old", 7L), (Player.GetUserName(), Player.GetGold()));
        Assert.Equal(2101, Player.Challenge_GetID());
        Assert.Empty(Player.Mail.list);
        Assert.False(Player.IsTimeBoxMax(LocalSave.TimeBoxType.BoxChoose_DiamondNormal));
        Assert.True(Player.IsTimeBoxMax(LocalSave.TimeBoxType.BoxChoose_DiamondLarge));
    }
}
