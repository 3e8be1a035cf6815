namespace Engine.Models;

/// <summary>The moment of a clip that a model shows, or the way from one clip into another.</summary>
public sealed class ClipPose
{
    private Clip? clip;
    private Clip? clipBefore;

    public ClipPose(Clip? clip = null, float time = 0)
    {
        this.clip = clip;
        Time = time;
    }

    public float Time { get; set; }

    /// <summary>The time of the clip that is left behind during a cross-fade.</summary>
    public float TimeBefore { get; set; }

    /// <summary>How much of the new clip shows: below 1 during a cross-fade.</summary>
    public float Part { get; set; } = 1;

    public void Set(Clip? next, float time, bool fade)
    {
        var isFading = fade && clip is not null;
        clipBefore = isFading ? clip : null;
        TimeBefore = isFading ? Time : 0;
        Part = isFading ? 0 : 1;
        clip = next;
        Time = time;
    }

    public bool Moves(int bone) => clip?.Moves(bone) == true || (Part < 1 && clipBefore?.Moves(bone) == true);

    public Motion At(int bone)
    {
        var motion = clip?.At(bone, Time) ?? Motion.None;
        return Part < 1 && clipBefore is not null ? Motion.Blend(clipBefore.At(bone, TimeBefore), motion, Part) : motion;
    }
}
