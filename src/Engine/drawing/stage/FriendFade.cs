using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// How strongly the player's own shots, helpers and effects are drawn: the more of them there are, the fainter each is, so that he sees himself
/// and what may hurt him.
/// </summary>
internal sealed class FriendFade
{
    /// <summary>So many are as strong as all else.</summary>
    private const float ClearCount = 5;

    private const float FaintestShare = 0.4f;

    /// <summary>Shares in a second.</summary>
    private const float Speed = 1.5f;

    private int count;
    private float lastTime;

    /// <summary>How much is left of the opacity of each.</summary>
    public float Share { get; private set; } = 1;

    /// <summary>How much is left of the opacity of bodies: one must still see who they are.</summary>
    public float BodyShare => MathF.Sqrt(Share);

    /// <summary>
    /// Covers the bodies that are faint in the hero's own colour, as strongly as its W says: a faint body without it is as grey as what lies about.
    /// </summary>
    public Vector4 Veil => new(0.5f, 0.92f, 1, 1 - Share);

    public void Count() => count++;

    /// <summary>Begins a new picture, after all friends of the last one were counted.</summary>
    public void Update()
    {
        var target = Math.Clamp(ClearCount / Math.Max(count, 1), FaintestShare, 1);
        var step = Math.Max(0, GameTime.Now - lastTime) * Speed;
        Share += Math.Clamp(target - Share, -step, step);
        lastTime = GameTime.Now;
        count = 0;
    }
}
