using ClientLogic.Common.ConfigBase;
using Qel.Util;

namespace Game.Battle;

/// <summary>A lamp of a dark room. When the hero touches it, it gives him new light and goes out.</summary>
public abstract class Lamp : GoodsBase
{
    private const int FirstRow = 1;

    protected OwnEffect glow { get; } = new();

    /// <summary>Whether the lamp has no light to give: the hero has just taken it, or it is not there yet.</summary>
    protected bool bStartTrap { get; set; }

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>The row that describes the room's darkness.</summary>
    protected static RowData lightData => LocalModelManager.Instance.Level_main.GetLightRoomData(Math.Max(FirstRow, Map.GetLightRoomID()));

    protected override void AwakeInit() => AddGood();

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (bStartTrap || !IsHero(other))
            return;
        bStartTrap = true;
        m_Box?.Enabled = false;
        var buff = Map.GetLightBuffID();
        GameLogic.SendRemoveBuff(Hero, buff);
        GameLogic.SendBuff(Hero, buff);
        // Comes last, since it may win the room: after that nothing may treat the room as dark.
        OnTouched();
    }

    /// <summary>Called when the hero has touched it.</summary>
    protected abstract void OnTouched();

    protected override void OnDeInit()
    {
        base.OnDeInit();
        glow.End();
    }
}

/// <summary>A lamp that stays where it is, and burns again after a while.</summary>
/// <param name="secondsColumn">The column that says how many seconds that takes.</param>
/// <param name="litEffect">The effect of its light.</param>
/// <param name="darkEffect">The effect while it is dark.</param>
public abstract class FixedLight(string secondsColumn, [IdOf("Fx_fx")] int litEffect, [IdOf("Fx_fx")] int darkEffect) : Lamp
{
    private const int TakenEffect = 10008323;

    private LightArrowCtrl? countdown;
    private float takenTime, darkSeconds;

    public override bool HasSomethingToGive => !bStartTrap;

    public override void UpdateProcess(float interpolation)
    {
        var isDarkForGood = darkSeconds < 0;
        if (!bStartTrap || isDarkForGood || Hero is not { } hero || hero.GetIsDead())
            return;
        if (Updater.AliveTime - takenTime > darkSeconds)
            LightUp();
    }

    protected override void StartInit()
    {
        base.StartInit();
        countdown = SceneObject.GetComponentInChildren<LightArrowCtrl>(alsoInactive: true);
        darkSeconds = lightData.GetFloat(secondsColumn, -1);
        LightUp();
    }

    protected override void OnTouched()
    {
        takenTime = Updater.AliveTime;
        Hero!.PlayEffect(TakenEffect);
        if (darkSeconds > 0)
        {
            glow.ShowInRoom(GameLogic.PlayEffect(darkEffect, Transform.Position));
            countdown?.Show(show: true, darkSeconds);
            return;
        }

        glow.End();
        ShowGood(false);
        countdown?.Show(show: false, duration: 1);
    }

    private void LightUp()
    {
        bStartTrap = false;
        takenTime = Updater.AliveTime;
        m_Box?.Enabled = true;
        glow.ShowInRoom(GameLogic.PlayEffect(litEffect, Transform.Position));
        countdown?.Show(show: false, duration: 1);
    }
}

/// <summary>When the hero takes its light, every monster in the room is struck.</summary>
public sealed class Goods7010() : FixedLight("CD1", litEffect: 10008324, darkEffect: 10008327)
{
    private const int StrikeEffect = 10008364;

    protected override void OnTouched()
    {
        base.OnTouched();
        var hpPercent = (int)lightData.GetFloat("HP1", -1);
        var entities = GameLogic.Release.Entity.GetEntities();
        if (hpPercent < 1 || entities.Count == 0)
            return;
        Hero!.PlayEffect(StrikeEffect);
        // Whoever dies of it leaves the list, and may take others along.
        foreach (var monster in entities.ToArray().Reverse())
            if (monster.IsAlive() && monster.SceneObject.ActiveInHierarchy && monster.GetParent() != Hero)
                GameLogic.SendHit_Skill(monster, Hero, -(long)(hpPercent / 100f * monster.m_EntityData.MaxHP));
    }
}

public sealed class Goods7012() : FixedLight("CD2", litEffect: 10008358, darkEffect: 10008356);

public sealed class Goods7013() : FixedLight("CD3", litEffect: 10008359, darkEffect: 10008357);

/// <summary>
/// A lamp that appears, waits for the hero, and moves to another place. In rooms that make new lamps it vanishes for good.
/// </summary>
public sealed class Goods7011 : Lamp
{
    private const int TakenEffect = 10008323, LightEffect = 10008325, GoneEffect = 10008326;
    private const float FadeSeconds = 3;

    private readonly SequencePool later = new();

    protected override void AwakeInit()
    {
        base.AwakeInit();
        ShowGood(false);
    }

    protected override void StartInit()
    {
        base.StartInit();
        CreateLight(Map.CanRanMoreLight() ? 0 : lightData.GetFloat("STIME", -1));
    }

    protected override void OnTouched()
    {
        GameLogic.PlayEffect(TakenEffect, Transform.Position);
        Vanish();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        later.Clear();
    }

    private void CreateLight(float delaySeconds)
    {
        bStartTrap = true;
        m_Box?.Enabled = false;
        later.Clear();
        later.Get().Wait(Math.Max(0, delaySeconds)).Call(() =>
        {
            ShowGood(true);
            glow.ShowInRoom(GameLogic.PlayEffect(LightEffect, Transform.Position));
        }).Wait(FadeSeconds).Call(() =>
        {
            bStartTrap = false;
            m_Box?.Enabled = true;
        }).Wait(lightData.GetFloat("DTIME", -1)).Call(Vanish);
    }

    /// <summary>Vanishes: it has been touched, or its time is over.</summary>
    private void Vanish()
    {
        bStartTrap = true;
        glow.End();
        GameLogic.PlayEffect(GoneEffect, Transform.Position);
        ShowGood(false);
        later.Clear();
        if (Map.CanRanMoreLight())
        {
            later.After(FadeSeconds, DestroyGood);
            return;
        }

        GetParent()?.LocalPosition = Map.GetWorldPositionUnscale(Map.GetRanPos(aroundMiddle: false));
        CreateLight(lightData.GetFloat("CDTIME", -1));
    }
}
