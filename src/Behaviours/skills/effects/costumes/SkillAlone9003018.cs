using Game.Services;

namespace Game.Battle;

/// <summary>
/// Once in a room a hit may begin an eclipse, whose shadow wanders through the room. While the hero stands in the shadow he takes less
/// damage, and his bullets make enemies bleed, which heals him.
/// </summary>
public sealed class SkillAlone9003018 : SkillAloneBase
{
    private const int EclipseEffect = 10009036, EnterEffect = 10009039, ShadowEffect = 10009037, LeaveEffect = 10009038;
    private const int EclipseSong = 1040282;
    private const float WarningSeconds = 3, EclipseSeconds = 30, FadeSeconds = 1, CheckPauseSeconds = 5 / 60f;

    private readonly OwnEffect sky = new();
    private Transform? moon;
    private Action<bool> setShaded = null!;
    private Sequence? course;
    private int eclipseCount;
    private bool isReady = true;
    private float secondsUntilCheck;

    private int BleedBuff => GetInt("bleed_buff", 1021031);

    [IdOf("Buff_alone")] private int DefenceBuff => GetInt("defense_buff", 1021032);

    protected override void OnInstall()
    {
        Publish("recover", GetFloat("recover", 0.3f), fighter: m_Entity);
        setShaded = Switch(sign =>
        {
            SetEntityDataArgs("haveBuff", sign > 0, replace: true);
            if (sign > 0)
                AddBuff();
            else
                RemoveBuff();
        });
        AtEnd(EndEclipse);
        On(fighter => ref fighter.OnHitTarget, (_, _, hit) =>
        {
            if (IsBulletAttack(hit.bulletdata) && CanCreateEclipse())
                CreateEclipse();
        });
        OnNextRoom(_ =>
        {
            eclipseCount = 0;
            EndEclipse();
        });
        EachFrame(CheckShadow);
    }

    private bool CanCreateEclipse() => isReady && eclipseCount < GetInt("maxCount", 1) && GetRatioIntResult(GetInt("ratio", 20));

    private void CreateEclipse()
    {
        isReady = false;
        eclipseCount++;
        GameLogic.Warn("日食3秒后即将到来", WarningSeconds);
        sky.Shown = PlayEffect(EclipseEffect, default);
        SoundManager.Instance?.PlayUI(EclipseSong);
        if (sky.Shown is not { } sun)
            return;
        sun.Transform.LocalScale = new(GetFloat("size", 6));
        course = NewSequence()
            .Wait(WarningSeconds)
            .Call(() =>
            {
                ShowCount(count: 1, limit: -1, EclipseSeconds);
                moon = sun.Find("Position")?.Transform;
            })
            .Wait(EclipseSeconds)
            .Call(() =>
            {
                moon = null;
                setShaded(false);
            })
            .Wait(FadeSeconds)
            .Call(EndEclipse);
    }

    /// <summary>Checks whether the hero stands in the shadow: where the circles of sun and moon cover each other.</summary>
    private void CheckShadow(float delta)
    {
        if (moon is null)
            return;
        secondsUntilCheck -= delta;
        if (secondsUntilCheck > 0)
            return;
        secondsUntilCheck = CheckPauseSeconds;
        var size = GetFloat("size", 6);
        var position = m_Entity.position with { Y = 0 };
        var middle = moon.Position with { X = moon.Position.X + size, Y = 0 };
        setShaded(!m_Entity.GetIsDead() && position.Length() < size && (position - middle).Length() < size);
    }

    private void AddBuff()
    {
        m_Entity.AddDebuff(BleedBuff, 1, m_SkillData.SkillType);
        GameLogic.SendBuff(m_Entity, m_Entity, DefenceBuff, mSkillLevel);
        m_Entity.PlayEffect(EnterEffect);
        ShowLastingEffect(ShadowEffect);
    }

    private void RemoveBuff()
    {
        m_Entity.RemoveDebuff(BleedBuff);
        GameLogic.SendRemoveBuff(m_Entity, m_Entity, DefenceBuff);
        m_Entity.PlayEffect(LeaveEffect);
        RemoveEffect();
    }

    private void EndEclipse()
    {
        course?.Kill();
        course = null;
        moon = null;
        isReady = true;
        setShaded(false);
        sky.End();
        SoundManager.Instance?.StopUI(EclipseSong);
        HideCount();
    }
}
