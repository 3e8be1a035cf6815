using System.Numerics;
using Game.Battle;

namespace Game.Services;

/// <summary>An object that a sound comes from. It is used again for the next sound.</summary>
public sealed class SoundData
{
    /// <summary>Longer than any battle: what repeats ends with its owner.</summary>
    private const float Endless = 1L << 31;

    private Sound_sound row = null!;
    private bool isHeld;

    internal SoundData(SceneObject parent, Action<string, SoundData?> ended)
    {
        obj = new("Sound", parent);
        audio = obj.AddComponent<AudioSource>();
        Timer = obj.AddComponent<AutoDespawnSound>();
        Timer.sounddata = this;
        Timer.callback = ended;
    }

    public SceneObject obj { get; }

    public AudioSource audio { get; }

    internal AutoDespawnSound Timer { get; }

    internal int Id => row.ID;

    /// <summary>It stands still while the battle does. A click on the screen does not.</summary>
    internal bool IsOfBattle { get; private set; }

    /// <summary>Whose sound it is, if anybody's.</summary>
    internal SceneObject? Maker { get; private set; }

    /// <summary>The component that ends it, if it repeats.</summary>
    internal AutoDestroySound? Owner { get; set; }

    /// <param name="position">Null for a sound of the screen.</param>
    internal void Begin(Sound_sound row, SoundClip clip, AudioGroup? group, Vector3? position, SceneObject? owner)
    {
        // Without somebody who ends it, a sound that repeats is heard once.
        var repeats = row.Loop && owner is not null;
        this.row = row;
        Maker = owner;
        IsOfBattle = repeats || position is not null;
        isHeld = false;
        Owner = null;
        obj.Name = clip.Name;
        obj.SetActive(true);
        obj.Transform.Position = row.Stereo && position is { } place ? place : default;
        audio.Clip = clip;
        audio.Group = group;
        audio.Spatial = row.Stereo && position is not null;
        audio.Loop = repeats;
        UpdateVolume();
        Timer.SetDespawnTime(repeats ? Endless : clip.Length);
        Play();
        if (repeats)
            owner!.GetOrAddComponent<AutoDestroySound>().SetSoundData(this);
    }

    /// <summary>Silent while the player wants no sounds.</summary>
    internal void UpdateVolume() => audio.Volume = SoundManager.Instance!.GetSound() ? row.Volumn : 0;

    /// <summary>Plays from the beginning, unless all sounds are held.</summary>
    internal void Play()
    {
        audio.Play();
        if (isHeld)
            Hold(true);
    }

    /// <summary>Holds it where it is, or lets it go on.</summary>
    internal void Hold(bool hold)
    {
        isHeld = hold;
        if (hold)
        {
            audio.Pause();
            Timer.SetPause();
        }
        else
        {
            audio.Resume();
            Timer.SetStart();
        }
    }

    internal void Stop()
    {
        audio.Stop();
        Timer.SetDespawnTime(0);
    }
}
