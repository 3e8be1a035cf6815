namespace Engine.Models;

/// <summary>The moment of a clip that a model shows, or the way from one clip into another.</summary>
public sealed class ClipPose
{
    private Clip? clip;
    private Clip? previousClip;

    public ClipPose(Clip? clip = null, float time = 0)
    {
        this.clip = clip;
        Time = time;
    }

    public float Time { get; set; }

    /// <summary>The time of the clip that is left behind during a cross-fade.</summary>
    public float PreviousTime { get; set; }

    /// <summary>How much of the new clip shows: below 1 during a cross-fade.</summary>
    public float FadeProgress { get; set; } = 1;

    public void Set(Clip? next, float time, bool fade)
    {
        var isFading = fade && clip is not null;
        previousClip = isFading ? clip : null;
        PreviousTime = isFading ? Time : 0;
        FadeProgress = isFading ? 0 : 1;
        clip = next;
        Time = time;
    }

    public bool MovesBone(int bone) => clip?.MovesBone(bone) == true || (FadeProgress < 1 && previousClip?.MovesBone(bone) == true);

    public Motion At(int bone)
    {
        var motion = clip?.At(bone, Time) ?? Motion.None;
        return FadeProgress < 1 && previousClip is not null
            ? Motion.Blend(previousClip.At(bone, PreviousTime), motion, FadeProgress)
            : motion;
    }
}
