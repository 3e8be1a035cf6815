namespace Game.Battle;

/// <summary>Frost that hurts and slows the hero for as long as it touches him.</summary>
public abstract class FrostGoods : HoldingGround
{
    [IdOf("Buff_alone")] private int iceBuffID;
    [IdOf("Buff_alone")] private int damageBuffID;

    /// <summary>How much the visible part is stretched to be as long as its row says.</summary>
    protected float scalZMax { get; private set; }

    public override void OnAwake()
    {
        base.OnAwake();
        scalZMax = GetInputParamFloat("fireDis", 0) / GetInputParamFloat("realLength", 1);
        damageBuffID = GetInputParamInt("damageBuffID", 0);
        iceBuffID = GetInputParamInt("iceBuffID", 0);
    }

    protected override void HoldHero()
    {
        Hero?.EnterBuffArea(this, damageBuffID);
        Hero?.EnterBuffArea(this, iceBuffID);
        GameLogic.SendBuff(Hero, Hero, damageBuffID);
        GameLogic.SendBuff(Hero, Hero, iceBuffID);
    }

    protected override void ReleaseHero()
    {
        Hero?.LeaveBuffArea(this, damageBuffID);
        Hero?.LeaveBuffArea(this, iceBuffID);
    }

    /// <summary>Sets the length of the visible part, from 0 to 1.</summary>
    protected void Stretch(float fraction)
    {
        if (GetGoodTrans() is { } visiblePart)
            visiblePart.LocalScale = visiblePart.LocalScale with { Z = scalZMax * fraction };
    }
}

/// <summary>A jet of frost that comes and goes.</summary>
public sealed class Goods2025 : FrostGoods
{
    private float elapsed, growSeconds, holdSeconds, cycleSeconds;

    public override void OnAwake()
    {
        base.OnAwake();
        growSeconds = GetInputParamFloat("fireTime", 0);
        holdSeconds = GetInputParamFloat("fireHoldTime", 0);
        cycleSeconds = holdSeconds + growSeconds + GetInputParamFloat("nextFireWaitTime", 0);
        elapsed = 0;
        Reach(0);
    }

    public override void UpdateProcess(float interpolation)
    {
        elapsed += GameTime.Delta;
        if (elapsed >= cycleSeconds)
            elapsed -= cycleSeconds;
        Reach(GetGrownFraction());
    }

    /// <summary>Lets the jet hurt as far as it is seen.</summary>
    private void Reach(float fraction)
    {
        Stretch(fraction);
        Transform.LocalScale = Transform.LocalScale with { Z = fraction };
        if (m_Box is not null)
            m_Box.Enabled = fraction > 0;
    }

    /// <summary>How long the jet is now, from 0 to 1: it grows, stays for a while, and shrinks again.</summary>
    private float GetGrownFraction()
    {
        var isHolding = elapsed < holdSeconds;
        if (growSeconds <= 0)
            return isHolding ? 1 : 0;
        var grownSeconds = isHolding ? elapsed : holdSeconds + growSeconds - elapsed;
        return Math.Clamp(grownSeconds / growSeconds, 0, 1);
    }
}

/// <summary>A beam of frost that turns.</summary>
public sealed class Goods2029 : FrostGoods
{
    private float rotationSpeed, angle;

    public override void OnAwake()
    {
        base.OnAwake();
        rotationSpeed = GetInputParamFloat("rotationSpeed", 0);
        angle = 0;
        Stretch(1);
    }

    public override void UpdateProcess(float interpolation)
    {
        angle += rotationSpeed * GameTime.Delta;
        if (GetGoodTrans() is { } visiblePart)
            Transform.LocalEulerAngles = visiblePart.LocalEulerAngles = new(0, angle, 0);
    }
}
