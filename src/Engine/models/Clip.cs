using System.Numerics;

namespace Engine.Models;

/// <summary>What a clip adds to a node's place: a step, a turn in degrees, and a factor for its size.</summary>
public readonly record struct Motion(Vector3 At, Vector3 Turn, Vector3 Size)
{
    public static Motion None { get; } = new(Vector3.Zero, Vector3.Zero, Vector3.One);

    public static Motion Blend(in Motion from, in Motion to, float progress) =>
        new(Vector3.Lerp(from.At, to.At, progress), Vector3.Lerp(from.Turn, to.Turn, progress), Vector3.Lerp(from.Size, to.Size, progress));
}

/// <summary>
/// A value at a time. A movement towards it starts and ends gently. Towards a hard key, as in blows and landings, it gets ever faster.
/// </summary>
public readonly record struct ClipKey(float Time, Vector3 Value, bool IsHard);

/// <summary>What a track moves of its node, as recipes name it: its place, its turn or its size.</summary>
public enum Channel
{
    At,
    Rot,
    Size,
}

/// <summary>The keys of one channel of one node.</summary>
public sealed record Track(Node Node, Channel Channel, ClipKey[] Keys)
{
    public Vector3 At(float time)
    {
        if (time <= Keys[0].Time)
            return Keys[0].Value;
        for (var i = 1; i < Keys.Length; i++)
            if (time <= Keys[i].Time)
                return ValueBetween(Keys[i - 1], Keys[i], time);

        return Keys[^1].Value;
    }

    private static Vector3 ValueBetween(in ClipKey from, in ClipKey to, float time)
    {
        var progress = (time - from.Time) / Math.Max(to.Time - from.Time, 1e-5f);
        var easedProgress = to.IsHard ? progress * progress : progress * progress * (3 - 2 * progress);
        return Vector3.Lerp(from.Value, to.Value, easedProgress);
    }
}

/// <summary>A named movement of a model. Its values are added to the rest pose, so one clip fits every body.</summary>
public sealed class Clip(string name, float length, Wrap wrap)
{
    private (Track? At, Track? Turn, Track? Size)[] bones = [];

    public string Name => name;

    public float Length => length;

    /// <summary>What happens at its end, unless a player says otherwise.</summary>
    public Wrap Wrap => wrap;

    public List<Track> Tracks { get; } = [];

    public bool MovesBone(int bone) => bones[bone] is not (null, null, null);

    public Motion At(int bone, float time)
    {
        var (at, turn, size) = bones[bone];
        return new(at?.At(time) ?? Vector3.Zero, turn?.At(time) ?? Vector3.Zero, size?.At(time) ?? Vector3.One);
    }

    /// <summary>Sorts the tracks by the bones of a model.</summary>
    internal void Bind(IReadOnlyList<Bone> modelBones)
    {
        Track? Find(Bone bone, Channel channel) => Tracks.Find(t => t.Node == bone.Node && t.Channel == channel);
        bones = [.. modelBones.Select(b => (Find(b, Channel.At), Find(b, Channel.Rot), Find(b, Channel.Size)))];
    }
}

/// <summary>What a clip does at its end: it stops there, begins again, or goes on holding its last pose.</summary>
public enum Wrap
{
    Once,
    Loop,
    Hold,
}
