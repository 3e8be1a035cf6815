using Engine;
using Engine.Tests;

namespace Desktop.Tests;

public sealed class SoundTests : EngineTest
{
    private const int FrameSamples = SoundMixer.Rate / 60;

    private readonly SoundMixer mixer = Singletons.Get<SoundMixer>();
    private readonly float[] heard = new float[FrameSamples * 2];

    public SoundTests() => mixer.HasDevice = true;

    [Fact]
    public void Sounds_add_up_by_volume_and_group_until_their_end()
    {
        var first = Source(Steady(0.5f));
        first.Volume = 0.5f;
        first.Play();
        var second = Source(Steady(0.2f));
        second.Group = new("Master/UI") { Volume = 0.5f };
        second.Play();
        Assert.Equal(0.5f, Hear().Left, 0.01f);

        Listen(frames: 13);
        Assert.False(second.IsPlaying);
        Assert.Equal(0.25f, Hear().Left, 0.01f);
        Listen(frames: 20);
        Assert.False(first.IsPlaying);
        Assert.Equal(0, Hear().Left);
    }

    [Fact]
    public void A_loop_sounds_until_it_is_stopped_and_is_held_by_pauses()
    {
        var music = Source(Steady(0.1f));
        music.Loop = true;
        music.Play();
        Listen(frames: 60);
        Assert.Equal(0.5f, Hear().Left, 0.01f);

        music.Pause();
        var time = music.Time;
        Listen(frames: 30);
        Assert.Equal((0f, time, true), (Hear().Left, music.Time, music.IsPlaying));
        music.Resume();
        Listen(frames: 5);
        Assert.Equal(0.5f, Hear().Left, 0.01f);

        mixer.Paused = true;
        Assert.Equal(0, Hear().Left);
        mixer.Paused = false;
        music.SceneObject.SetActive(false);
        Listen(frames: 5);
        Assert.Equal(0, Hear().Left);
    }

    [Fact]
    public void Music_dies_away_under_the_next_piece()
    {
        var music = Source(Steady(9));
        music.FadeSeconds = 1;
        music.Play();
        Listen(frames: 5);
        music.Clip = Steady(8);
        Listen(frames: 6);
        Assert.InRange(Hear().Left, 0.1f, 0.4f);
        music.Play();
        Assert.True(Hear().Left > 0.5f);
        Listen(frames: 60);
        Assert.Equal(0.5f, Hear().Left, 0.01f);
    }

    [Fact]
    public void A_sound_in_the_battle_comes_from_its_side_and_fades_with_the_distance()
    {
        var right = Source(Steady(9));
        right.IsSpatial = true;
        right.Transform.Position = new(10, 0, 0);
        right.Play();
        var near = Hear();
        Assert.True(near.Right > near.Left * 1.5f && near.Right > 0.3f, $"{near}");
        right.Transform.Position = new(60, 0, 0);
        Listen(frames: 10);
        Assert.InRange(Hear().Right, 0.01f, near.Right / 4);
    }

    [Fact]
    public void A_crowd_of_sounds_neither_breaks_up_nor_leaves_garbage()
    {
        var clip = Steady(0.3f);
        var crowd = Enumerable.Range(0, 200).Select(_ => Source(clip)).ToList();
        var round = () =>
        {
            for (var i = 0; i < crowd.Count; i++)
                crowd[i].Play();
            Loop.RunFrame();
            mixer.Mix(heard);
        };
        for (var i = 0; i < 50; i++)
            round();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
            round();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.InRange(heard.Max(), 0.8f, 1);
    }

    [Fact]
    public void Every_sound_of_the_game_can_be_played_and_a_missing_one_is_said_once()
    {
        var paths = Singletons.Get<ContentFolder>().Paths("sounds").Where(p => !p.EndsWith("AudioMixer")).ToList();
        Assert.All(paths, path => Assert.InRange(SoundClip.Load(path)!.Length, 0.02f, 60));
        Assert.NotEmpty(paths);
        Assert.Equal(0.8f, AudioMixer.Load("Sound/AudioMixer")!.FindGroup("Master/Music")!.Volume);

        Assert.Empty(Errors);
        Assert.Null(SoundClip.Load("Sound/none"));
        Assert.Null(SoundClip.Load("Sound/none"));
        Assert.Equal(["There is no sound 'Sound/none'."], Errors);
    }

    [Fact]
    public void Damaged_sound_files_are_refused()
    {
        var whole = ContentBuild.WavWriter.Write([0, 0.5f, -0.5f, 0]);
        Assert.Equal(4f / ContentBuild.Synthesizer.Rate, Wav.Read("whole", whole).Length);
        for (var length = 0; length < whole.Length; length++)
        {
            // A file that ends within its sound plays as far as it goes; one that ends earlier is none.
            if (length >= 44)
                Assert.True(Wav.Read("part", whole.AsSpan(0, length)).Length < 4f / ContentBuild.Synthesizer.Rate);
            else
                Assert.Throws<InvalidDataException>(() => Wav.Read("part", whole.AsSpan(0, length)));
        }
    }

    /// <summary>A sound that is as loud at its end as at its beginning.</summary>
    private static SoundClip Steady(float seconds)
    {
        var samples = new short[(int)(seconds * 22050)];
        Array.Fill(samples, (short)(short.MaxValue / 2));
        return new("steady", samples, 1, 22050);
    }

    private static AudioSource Source(SoundClip clip)
    {
        var source = new SceneObject("source").AddComponent<AudioSource>();
        source.Clip = clip;
        return source;
    }

    private (float Left, float Right) Hear()
    {
        mixer.Mix(heard);
        return (heard[^2], heard[^1]);
    }

    private void Listen(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Run(1);
            mixer.Mix(heard);
        }
    }
}
