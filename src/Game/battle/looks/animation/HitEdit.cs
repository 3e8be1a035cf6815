using Qel.Util;

namespace Game.Battle;

/// <summary>
/// How a fighter's body reacts to a hit: it flashes white, and may be squashed or jolted. The template of each unit sets the kind.
/// </summary>
public sealed class HitEdit : Component
{
    /// <summary>How a hit squashes the body.</summary>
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

    /// <summary>How a hit jolts the body.</summary>
    public enum EHittedPositionAnimation
    {
        eNone = 0,
        pos_likestone = 1,
    }

    private static readonly Jolt.Form arrival = new(Squash: 0.45f, Seconds: 0.4f, Swings: 1);

    private readonly Jolt arrivalJolt = new();
    private readonly Jolt scaleJolt = new();
    private readonly Jolt positionJolt = new();
    private string updateKey = "";

    public EntityBase? m_Entity { get; private set; }

    /// <summary>Seconds that the flash takes.</summary>
    public float HittedWhiteTime { get; set; } = 0.3f;

    /// <summary>The strength of the flash; <see cref="Init"/> stretches it to <see cref="HittedWhiteTime"/>.</summary>
    public Curve HittedWhiteCurve { get; set; } = new(new(0, 1, 0, 0), new(0.1f, 0.8f, -4, -4), new(0.3f, 0, 0, 0));

    public float HittedWhiteMax { get; set; } = 1;

    public EHittedScaleAnimation HittedScaleAnimation { get; set; }

    public EHittedPositionAnimation HittedPositionAnimation { get; set; }

    public void Init(EntityBase entity)
    {
        m_Entity = entity;
        InitHittedWhiteCurve();
        InitHittedAnimation();
        updateKey = $"{entity.m_EntityData.CharID}.HitEdit";
        Updater.RemoveUpdate(updateKey, OnUpdate);
        Updater.AddUpdate(updateKey, OnUpdate);
    }

    public void DeInit()
    {
        LetGo();
        Updater.RemoveUpdate(updateKey, OnUpdate);
    }

    /// <summary>How white the body is at a time after a hit.</summary>
    public float GetHittedWhiteByTime(float seconds)
    {
        if (seconds < 0)
            return 1;
        return seconds > HittedWhiteTime ? 0 : HittedWhiteCurve.Evaluate(seconds) * HittedWhiteMax;
    }

    public bool IsHittedWhiteEnd(float seconds) => seconds >= HittedWhiteTime;

    public void HittedAnimationCallBack()
    {
        scaleJolt.Start();
        HittedPosAni();
    }

    /// <summary>Lets the body spring up from the ground, as that of a monster that arrives.</summary>
    public void SpringUp() => arrivalJolt.Start();

    public void HittedPosAni() => positionJolt.Start();

    public void OnUpdate(float delta)
    {
        if (!Enabled)
            return;
        arrivalJolt.Step(delta);
        scaleJolt.Step(delta);
        positionJolt.Step(delta);
    }

    /// <summary>Leaves the body at rest.</summary>
    private void LetGo()
    {
        arrivalJolt.Bind(node: null, default);
        scaleJolt.Bind(node: null, default);
        positionJolt.Bind(node: null, default);
    }

    private void InitHittedWhiteCurve()
    {
        if (HittedWhiteCurve.Length <= 0)
        {
            Game.Services.SdkManager.CrashReport(nameof(HitEdit),
                $"EntityID:{m_Entity!.m_EntityData.CharID}, HitEdit.HittedWhiteCurve.length <= 0");
            return;
        }

        var scale = HittedWhiteTime / HittedWhiteCurve.Length;
        if (scale != 1)
            HittedWhiteCurve = new([.. HittedWhiteCurve.Keys.Select(key => key with { Time = key.Time * scale })]);
    }

    /// <summary>Prepares the squash and the jolt. The hero and its pets have none, so that the player can aim.</summary>
    private void InitHittedAnimation()
    {
        if (m_Entity!.IsSelf || m_Entity.m_Body?.Body is not { } body)
            return;
        LetGo();
        arrivalJolt.Bind(body, arrival);
        scaleJolt.Bind(body, HittedScaleAnimation switch
        {
            EHittedScaleAnimation.jelly_likebat => new(Squash: 0.28f, Seconds: 0.3f, Swings: 2),
            EHittedScaleAnimation.jelly_likeflower => new(Squash: 0.22f, Seconds: 0.45f, Swings: 3),
            EHittedScaleAnimation.jelly_likestone => new(Squash: 0.08f, Seconds: 0.2f, Swings: 1),
            EHittedScaleAnimation.jelly_likeghost => new(Squash: 0.35f, Seconds: 0.5f, Swings: 2),
            EHittedScaleAnimation.jelly_likestonesmall1 => new(Squash: 0.14f, Seconds: 0.2f, Swings: 1),
            EHittedScaleAnimation.jelly_likestonesmall2 => new(Squash: 0.18f, Seconds: 0.25f, Swings: 2),
            _ => default,
        });
        var isJolted = HittedPositionAnimation == EHittedPositionAnimation.pos_likestone;
        positionJolt.Bind(body, isJolted ? new(Shift: 0.08f, Seconds: 0.2f, Swings: 3) : default);
    }
}
