using System.Numerics;

namespace Game.Battle;

/// <summary>
/// A bomb that hangs in the air while a mark below warns of it, then dives and explodes a little later. Only the explosion hurts, not
/// the bomb itself.
/// </summary>
public class BulletBombDodge : BulletBase
{
    private const float MarkSeconds = 0.1f;

    private float highestPoint;
    private float secondsToBlast;
    private float speedFactor;
    private Transform? effect;
    private SceneObject? warningMark;
    private Action? endAction;
    private Action? landedAction;
    private Vector3 endPosition;
    private bool hasLanded;

    /// <summary>Seconds between its landing and the explosion.</summary>
    public float DelayTime { get; set; } = 1;

    /// <summary>The radius of the explosion; 0 for the effect's own.</summary>
    public float DeadEffectSize { get; set; }

    /// <summary>How far above its end the bomb aims at first, so that it comes in an arc.</summary>
    protected Vector3 offset { get; set; }

    /// <summary>A factor on the speed for each frame.</summary>
    protected float mAddSpeed { get; set; }

    /// <summary>Seconds until the bomb dives.</summary>
    protected float mWarnTime { get; set; }

    /// <summary>Sets where the bomb lands.</summary>
    /// <param name="onEnd">Called once when the bomb is put away.</param>
    public void SetEndPos(Vector3 endPosition, Action? onEnd = null)
    {
        this.endPosition = endPosition;
        endAction = onEnd;
        OnSetEndPos();
    }

    public Vector3 GetEndPos() => endPosition;

    /// <summary>Sets what is called once when the bomb lands.</summary>
    public void SetOverDis(Action? onLanded) => landedAction = onLanded;

    public void SetWarnTime(float warnTime) => mWarnTime = warnTime;

    public void SetAddSpeed(float speed) => mAddSpeed = speed;

    /// <summary>Marks the place where the bomb will land. The mark grows to its size.</summary>
    public void AddWarnEffect(float scale, bool playSound, [IdOf("Fx_fx")] int effectID,
        float duration, Action<SceneObject>? onLoaded = null) =>
        warningMark = WarningMark.Show(warningMark, endPosition, scale, playSound, effectID, duration, onLoaded);

    public void DelWarnEffect()
    {
        GameLogic.EffectAutoDestroy(warningMark, MarkSeconds);
        warningMark = null;
    }

    public void SetEffectScale(float value)
    {
        if (effect is not null)
            effect.LocalScale = new(value, 1, value);
    }

    public void SetEffectShow(bool value) => effect?.SceneObject.SetActive(value);

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (!bInit || !hasLanded)
            return;
        secondsToBlast -= BattleTime.Delta;
        if (secondsToBlast <= 0)
            overDistance();
    }

    protected virtual void OnSetEndPos()
    {
    }

    protected override void AwakeInit()
    {
        Parabola_MaxHeight = 4;
        effect = SceneObject.Find("effect")?.Transform;
    }

    protected override void OnInit()
    {
        base.OnInit();
        highestPoint = Transform.Position.Y;
        ScaleShadow(highestPoint);
        speedFactor = 1;
        secondsToBlast = 0;
        hasLanded = false;
        mAddSpeed = 1.04f;
        mWarnTime = 0;
        offset = Vector3.Zero;
        endPosition = Transform.Position with { Y = 0 };
        endAction = null;
        landedAction = null;
        BoxEnable(false);
        SetEffectScale(0);
        SetEffectShow(false);
    }

    protected override void OnUpdate(float interpolation)
    {
        mWarnTime -= BattleTime.Delta;
        if (mWarnTime > 0 || hasLanded)
            return;
        speedFactor *= MathF.Pow(mAddSpeed, PassedFrames);
        var step = FrameDistance * speedFactor;
        offset = offset with { Y = Math.Max(0, offset.Y - step) };
        Transform.Position = Arc.MoveTowards(Transform.Position, endPosition + offset, step);
        highestPoint = Math.Max(highestPoint, Transform.Position.Y);
        ScaleShadow(highestPoint);
        if (!Arc.HasArrived(Transform.Position, endPosition))
            return;
        hasLanded = true;
        secondsToBlast = DelayTime;
        var call = landedAction;
        landedAction = null;
        call?.Invoke();
    }

    protected override void OnDeadEffect(SceneObject effect)
    {
        base.OnDeadEffect(effect);
        if (DeadEffectSize > 0)
            effect.GetComponentInChildren<SkillAloneAttrGoodBase>(alsoInactive: true)?.SetRadius(DeadEffectSize);
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        DelWarnEffect();
        var call = endAction;
        endAction = null;
        call?.Invoke();
    }
}
