using Engine;
using Game.Core;

namespace Desktop.Tests;

public sealed class SessionTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("mirel-test-").FullName;

    public void Dispose()
    {
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Thirty_games_follow_each_other_in_one_process()
    {
        var steps = Write("speed 0\nrun 1\nquit");
        for (var game = 0; game < 30; game++)
            Session.Play(new() { Headless = true, DriveFile = steps, Size = (90, 160) });
        Assert.Null(Singletons.Find<GameLoop>());
    }

    [Fact]
    public void Servers_that_no_game_reaches_end_and_free_their_files()
    {
        var file = Path.Combine(folder, "server.db");
        ComingServer.Start(() => File.Create(file), static server => server).Dispose();
        using var free = File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
    }

    [Fact]
    public void A_driven_run_takes_pictures_and_fails_with_its_line()
    {
        var picture = Path.Combine(folder, "pictures/start.png");
        var steps = Write($"speed 0\nrun 0.1\nshot {picture}\nclick Nowhere");
        var fault = Assert.Throws<FatalException>(() => Session.Play(new() { Headless = true, DriveFile = steps, Size = (90, 160) }));
        Assert.StartsWith($"{steps}(4): click Nowhere: there is no visible 'Nowhere'.", fault.Message);
        Assert.Equal("\u0089PNG", File.ReadAllText(picture, System.Text.Encoding.Latin1)[..4]);
    }

    [Fact]
    public void What_a_game_says_is_kept_beside_its_player()
    {
        var game = new Options { Headless = true, Data = folder, DriveFile = Write("run 1\nquit"), Size = (90, 160) };
        Session.Play(game);
        var log = Path.Combine(folder, "log.txt");
        Assert.Contains("Info", File.ReadAllText(log));

        // Whatever lies in its place: the game begins.
        File.Delete(log);
        Directory.CreateDirectory(log);
        Session.Play(game);
    }

    [Theory]
    [InlineData("3001_01")]
    [InlineData("meadow")]
    [InlineData("fork")]
    [InlineData("PopWindowUIPanel")]
    [InlineData("Weapon5001")]
    [InlineData("Weapon1002")]
    [InlineData("Equip30101")]
    public void The_gallery_saves_a_picture_of_a_piece(string name)
    {
        Session.Play(new() { Headless = true, GalleryPiece = name, ShotFolder = folder, Size = (90, 160) });
        Assert.True(new FileInfo(Path.Combine(folder, name + ".png")).Length > 3000);
    }

    [Fact]
    public void The_language_asked_for_is_kept_for_the_next_game()
    {
        int Play(string? language)
        {
            Data.Open(new() { Data = folder });
            Languages.Choose(language);
            var chosen = PlayerPrefsEncrypt.GetInt("LocalLanguage");
            Singletons.Reset();
            return chosen;
        }

        Assert.Equal(40, Play("CN"));
        Assert.Equal(40, Play(null));
        Assert.Equal(10, Play("EN"));
        Assert.Contains("EN and CN", Assert.Throws<FatalException>(() => Play("XX")).Message);
    }

    [Fact]
    public void A_fresh_game_sets_the_old_one_aside()
    {
        var data = Path.Combine(folder, "data");
        Directory.CreateDirectory(data);
        File.WriteAllText(Path.Combine(data, "save"), "old");
        Data.Open(new() { Data = data, Fresh = true });
        Assert.False(File.Exists(Path.Combine(data, "save")));
        Assert.Equal("old", File.ReadAllText(Path.Combine(folder, "data.old1", "save")));

        File.WriteAllText(Path.Combine(folder, "file"), "");
        Assert.Contains("--data", Assert.Throws<FatalException>(() => Data.Open(new() { Data = Path.Combine(folder, "file") })).Message);
    }

    [Fact]
    public void A_folder_belongs_to_one_game_at_a_time()
    {
        Data.Open(new() { Data = folder });
        using (var other = new DataFolder { Root = folder })
            Assert.False(other.Claim());
        Singletons.Reset();
        Data.Open(new() { Data = folder });
    }

    [Fact]
    public void Without_settings_the_only_player_of_this_machine_is_known_again()
    {
        LuaInterfaces.AccountInterface.RegAccountLogin("stranger", "", autoLogin: false);
        KnownPlayer.LogIn(["anna", "otto"]);
        Assert.Equal("stranger", LuaInterfaces.AccountInterface.GetUserName());
        KnownPlayer.LogIn(["anna"]);
        Assert.Equal("anna", LuaInterfaces.AccountInterface.GetUserName());
    }

    private string Write(string steps)
    {
        var file = Path.Combine(folder, "steps.txt");
        File.WriteAllText(file, steps);
        return file;
    }
}
