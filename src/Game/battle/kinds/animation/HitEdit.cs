// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>How a fighter answers a hit: a white flash, and a squash or a jolt as its body is made. Every unit's template carries one.</summary>
public sealed class HitEdit : Component
{
    public enum EHittedScaleAnimation
    {
        eNone = 0,
        jelly_likebat = 1,
        jelly_likeflower = 2,
        jelly_likestone = 3,
        jelly_likeghost = 4,
        jelly_likestonesmall1 = 5,
        jelly_likestonesmall2 = 6,
    }

    public enum EHittedPositionAnimation
    {
        eNone = 0,
        pos_likestone = 1,
    }

    public EntityBase? m_Entity { get; private set; } = default !;
    /// <summary>Seconds that the flash takes.</summary>
    public float HittedWhiteTime { get; set; } = default !;
    /// <summary>The strength of the flash; <see cref = "Init"/> stretches it to <see cref = "HittedWhiteTime"/>.</summary>
    public Curve HittedWhiteCurve { get; set; } = default !;
    public float HittedWhiteMax { get; set; } = default !;
    public EHittedScaleAnimation HittedScaleAnimation { get; set; } = default !;
    public EHittedPositionAnimation HittedPositionAnimation { get; set; } = default !;

    public void Init(EntityBase entity) => throw new System.NotImplementedException();
    public void DeInit() => throw new System.NotImplementedException();
    /// <summary>How white the body is so long after a hit.</summary>
    public float GetHittedWhiteByTime(float time) => throw new System.NotImplementedException();
    public bool IsHittedWhiteEnd(float time) => throw new System.NotImplementedException();
    public void HittedAnimationCallBack() => throw new System.NotImplementedException();
    public void HittedPosAni() => throw new System.NotImplementedException();
    public void OnUpdate(float delta) => throw new System.NotImplementedException();
}
