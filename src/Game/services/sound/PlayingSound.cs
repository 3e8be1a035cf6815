using System.Numerics;

namespace Game.Services;

/// <summary>One sound that is heard, and the object that it comes from. The object is used again for the next sound.</summary>
internal sealed class PlayingSound(AudioSource source)
{
    private SceneObject? owner;
    private bool isHeld;

    public AudioSource Source => source;

    public int Id { get; private set; }

    public SoundClip? Clip => source.Clip;

    public void Begin(Sound_sound row, SoundClip clip, AudioGroup? group, Vector3 position, SceneObject? follows)
    {
        (Id, isHeld) = (row.ID, false);
        // Without somebody who ends it, a sound that repeats is heard once.
        owner = row.Loop ? follows : null;
        source.SceneObject.SetActive(true);
        source.Transform.Position = row.Stereo ? position : default;
        (source.Clip, source.Group, source.Volume) = (clip, group, row.Volumn);
        (source.Spatial, source.Loop) = (row.Stereo, owner is not null);
        source.Play();
    }

    /// <summary>Holds it where it is, or lets it go on.</summary>
    public void Hold(bool hold)
    {
        isHeld = hold;
        SetPaused(isHeld || owner is { ActiveInHierarchy: false });
    }

    /// <summary>False when it has ended, or when its owner is gone. It is silent while its owner is hidden.</summary>
    public bool GoesOn()
    {
        if (!source.Exists() || !source.IsPlaying)
            return false;
        if (owner is null)
            return true;
        if (!owner.Exists())
        {
            source.Stop();
            return false;
        }

        SetPaused(isHeld || !owner.ActiveInHierarchy);
        return true;
    }

    private void SetPaused(bool pause)
    {
        if (pause)
            source.Pause();
        else
            source.Resume();
    }
}
