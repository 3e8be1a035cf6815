using System.Numerics;
using ClientLogic;
using Com.Main;
using Engine;
using Game.Services;

namespace App.Tests;

public sealed class SoundTests : AppTest
{
    private const int Click = 1;
    private const int Rare = 2;
    private const int Engine = 3;
    private const int Squeak = 4;
    private const int Fanfare = 5;

    private readonly SoundManager sounds;

    public SoundTests()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folder, "tables")).FullName;
        File.WriteAllText(Path.Combine(folder, "TableConfig.txt"), "STRING\tBOOL\nType\tCombine\nname\tread\nSound_sound\t1\n");
        File.WriteAllText(Path.Combine(folder, "Sound_sound.txt"), """
            INT	STRING	STRING	BOOL	FLOAT	BOOL	FLOAT	STRING
            ID	IDS	Path	Loop	LoopTime	Stereo	Volumn	Groups
            -	-	-	-	-	-	-	-
            1		UI/button	0	0	0	1	UI
            2		UI/button	0	2	1	0.5	UI
            3		UI/open	1	0	1	1	UI
            4		UI/open	0	0	1	1	Voice
            5		UI/victory	0	0	0	1	Fanfare
            1010001		Music/home	1	0	0	0.4	Music
            1050001		UI/button	0	0	0	1	Hero
            1010002		Music/battle	1	0	0	0.6	Music

            """);
        LogicClientConfig.Instance.Init(folder, fault => Assert.Fail(fault.Message));
        sounds = AppFacade.getInstance().AppGameManager.AddComponent<SoundManager>();
    }

    [Fact]
    public void A_sound_that_just_began_does_not_begin_again_where_it_happens()
    {
        for (var i = 0; i < 3; i++)
            sounds.PlayAtPos(Rare, new Vector3(3, 0, 4));
        Assert.Equal([new Vector3(3, 0, 4)], Playing().Select(s => s.Transform.Position));
        Run(121);
        sounds.PlayAtPos(Rare, default);
        sounds.PlayOnce(Rare);
        sounds.PlayUI(Click);
        sounds.PlayUI(Click);
        Assert.Equal(3, Playing().Count);
    }

    [Fact]
    public void Steps_end_with_the_battle()
    {
        var steps = sounds.SceneObject.Find("Steps")!.GetComponent<AudioSource>()!;
        sounds.PlayWalk();
        Run(60);
        Assert.True(steps.IsPlaying);
        sounds.DeInit();
        Run(60);
        Assert.False(steps.IsPlaying);
    }

    [Fact]
    public void A_repeating_sound_lasts_as_long_as_its_owner()
    {
        var owner = new SceneObject("mill");
        sounds.PlayAtPos(Engine, default, owner);
        Run(600);
        Assert.Single(Playing());
        // A paused battle is silent, whoever hides or shows himself meanwhile.
        sounds.SetPauseAll(true);
        Run(3);
        Assert.True(Playing()[0].IsPaused);
        owner.SetActive(false);
        owner.SetActive(true);
        Assert.True(Playing()[0].IsPaused);
        owner.SetActive(false);
        sounds.SetPauseAll(false);
        Run(1);
        Assert.Empty(Playing());
        owner.SetActive(true);
        Assert.False(Playing()[0].IsPaused);
        // Shown again, it may ask for its sound again: one is enough.
        sounds.PlayAtPos(Engine, default, owner);
        Assert.Single(Playing());
        owner.Destroy();
        Run(2);
        Assert.Empty(Playing());
    }

    [Fact]
    public void A_crowd_speaks_few_at_a_time_and_who_goes_takes_only_his_own_voice_along()
    {
        var crowd = Enumerable.Range(0, 20).Select(static i => new SceneObject($"{i}")).ToList();
        foreach (var speaker in crowd)
            sounds.PlayAtPos(Squeak, default, speaker);
        Assert.Equal(4, Playing().Count);
        sounds.PlayUI(Click);
        sounds.StopUI(Squeak, crowd[0]);
        Assert.Equal(4, Playing().Count);
        sounds.StopUI(Squeak);
        Assert.Single(Playing());
    }

    [Fact]
    public void The_players_switches_silence_sounds_and_music()
    {
        Assert.False(sounds.ChangeSound());
        var told = new List<SceneObject?>();
        sounds.PlayAtPos(Rare, default, null, told.Add);
        Assert.Equal([null], told);
        Assert.Empty(Playing());
        Assert.True(sounds.ChangeSound());

        sounds.PlayBackgroundMusic(BackgroundMusicType.eMain);
        sounds.PlayBackgroundMusic(BackgroundMusicType.eAccount);
        var music = Playing().Single();
        Assert.Equal(("Sound/Music/home", 0.4f), (music.Clip!.Name, music.Volume));
        sounds.ChangeMusic();
        Assert.Equal(0, music.Volume);
        sounds.ChangeMusic();
        Assert.Equal(0.4f, music.Volume);
    }

    [Fact]
    public void What_repeats_is_heard_again_as_soon_as_the_player_wants_sounds()
    {
        sounds.PlayUI(Engine, new SceneObject("mill"));
        sounds.ChangeSound();
        sounds.PlayUI(Engine, new SceneObject("second mill"));
        Run(60);
        Assert.Equal([0, 0], Playing().Select(static sound => sound.Volume));
        sounds.ChangeSound();
        Assert.Equal([1, 1], Playing().Select(static sound => sound.Volume));
    }

    [Fact]
    public void The_click_that_pauses_a_battle_rings_out()
    {
        sounds.PlayUI(Click);
        sounds.PlayAtPos(Squeak, default);
        sounds.SetPauseAll(true);
        Assert.Equal([false, true], Playing().Select(static sound => sound.IsPaused));
    }

    [Fact]
    public void Music_makes_room_for_a_fanfare()
    {
        sounds.PlayBackgroundMusic(BackgroundMusicType.eMain);
        var music = Playing().Single();
        sounds.PlayUI(Fanfare);
        Run(30);
        Assert.Equal(0, music.Volume);
        Run(300);
        Assert.Equal(0.6f, music.Volume);
    }

    [Fact]
    public void Music_goes_on_when_the_next_battle_has_the_same()
    {
        sounds.PlayBackgroundMusic(BackgroundMusicType.eMain);
        Run(60);
        sounds.DeInit();
        sounds.PlayBackgroundMusic(BackgroundMusicType.eMain);
        Assert.True(Playing().Single().Time > 0);
    }

    [Fact]
    public void Objects_of_ended_sounds_are_used_again()
    {
        for (var i = 0; i < 10; i++)
        {
            sounds.PlayUI(Click);
            Run(200);
        }

        var all = new List<AudioSource>();
        sounds.SceneObject.GetComponentsInChildren(all, alsoInactive: true);
        Assert.Equal(3, all.Count);
    }

    private List<AudioSource> Playing()
    {
        var found = new List<AudioSource>();
        sounds.SceneObject.GetComponentsInChildren(found);
        return found.FindAll(s => s.IsPlaying);
    }
}
