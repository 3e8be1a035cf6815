using System.Numerics;
using Game.Battle;

namespace Game.Services;

/// <summary>An object that plays a sound. When the sound is over, the object is used again for another one.</summary>
public sealed class SoundData
{
    /// <summary>
    /// Seconds until a repeating sound ends by itself. They are longer than any battle, since the sound ends with its owner.
    /// </summary>
    private const float EndlessSeconds = 1L << 31;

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

    /// <summary>Whether the sound pauses with the battle. Sounds of the screen, such as clicks, do not.</summary>
    internal bool IsOfBattle { get; private set; }

    /// <summary>The object that the sound belongs to; null when it belongs to none.</summary>
    internal SceneObject? OwnerObject { get; private set; }

    /// <summary>The component that ends a repeating sound with its owner; null for all others.</summary>
    internal AutoDestroySound? OwnerWatcher { get; set; }

    /// <summary>Plays a sound from the beginning.</summary>
    /// <param name="position">Where it is heard in the battle; null for a sound of the screen.</param>
    internal void Begin(Sound_sound row, SoundClip clip, AudioGroup? group, Vector3? position, SceneObject? owner)
    {
        // A repeating sound without an owner would never end, so it is played only once.
        var isRepeating = row.Loop && owner is not null;
        this.row = row;
        OwnerObject = owner;
        IsOfBattle = isRepeating || position is not null;
        isHeld = false;
        OwnerWatcher = null;
        obj.Name = clip.Name;
        obj.SetActive(true);
        obj.Transform.Position = row.Stereo && position is { } soundPosition ? soundPosition : default;
        audio.Clip = clip;
        audio.Group = group;
        audio.IsSpatial = row.Stereo && position is not null;
        audio.Loop = isRepeating;
        UpdateVolume();
        Timer.SetDespawnTime(isRepeating ? EndlessSeconds : clip.Length);
        Play();
        if (isRepeating)
            owner!.GetOrAddComponent<AutoDestroySound>().SetSoundData(this);
    }

    /// <summary>Makes the sound silent while the player has switched sounds off.</summary>
    internal void UpdateVolume() => audio.Volume = SoundManager.Instance!.GetSound() ? row.Volumn : 0;

    /// <summary>Plays from the beginning. If the sound is held, it waits there.</summary>
    internal void Play()
    {
        audio.Play();
        if (isHeld)
            Hold(true);
    }

    /// <summary>Pauses the sound, or lets it go on.</summary>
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
