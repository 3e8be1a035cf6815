/*
 * Runs an eclipse as a timed sequence that a bullet hit may start: warning, shadow, fade. The
 * sequence sets `moon` only for the shadow phase, and the check made in each frame does nothing
 * while it is null. That check passes its verdict to `shade`, which adds or removes the buffs. The
 * sequence's last step, a change of room and the skill's end all clean up through `HideAllEffect`.
 */
using Game.Services;

namespace Game.Battle;

/// <summary>
/// Once in a room a hit darkens the sun. While the hero stands where its shadow falls he is safe, and his bullets draw blood that heals
/// him. The shadow wanders.
/// </summary>
public sealed class SkillAlone9003018 : SkillAloneBase
{
    private const int Eclipse = 10009036, Enters = 10009039, Stays = 10009037, Leaves = 10009038, Song = 1040282;
    private const float Warning = 3, Lasts = 30, Fades = 1, Look = 5 / 60f;

    private readonly OwnEffect sky = new();
    private Transform? moon;
    private Action<bool> shade = null!;
    private Sequence? course;
    private int seen;
    /// <summary>
    /// True while a new eclipse may start: `CreateEclipse` clears it and `HideAllEffect` sets it
    /// again.
    /// </summary>
    private bool isCooling = true;
    private float nextLook;

    protected override void OnInstall()
    {
        Publish("recover", GetFloat("recover", 0.3f), on: m_Entity);
        shade = Switch(sign =>
        {
            SetEntityDataArgs("haveBuff", sign > 0, true);
            if (sign > 0)
                AddBuff();
            else
                RemoveBuff();
        });
        AtEnd(HideAllEffect);
        On(fighter => ref fighter.OnHitTarget, (_, _, hit) =>
        {
            if (IsBulletAttack(hit.bulletdata) && CanCreateEclipse())
                CreateEclipse();
        });
        OnNextRoom(_ =>
        {
            seen = 0;
            HideAllEffect();
        });
        EachFrame(JudgePosition);
    }

    /// <summary>
    /// The chance comes last, so it is rolled only when no eclipse runs and the room's limit is not
    /// reached.
    /// </summary>
    private bool CanCreateEclipse() => isCooling && seen < GetInt("maxCount", 1) && GetRatioIntResult(GetInt("ratio", 20));

    private void CreateEclipse()
    {
        isCooling = false;
        seen++;
        TipsUIManager.Instance.ShowTime(LanguageManager.Instance.GetLanguageByTID("日食3秒后即将到来"), Warning);
        sky.Shown = GameLogic.PlayEffect(Eclipse, default);
        SoundManager.Instance?.PlayUI(Song);
        if (sky.Shown is not { } sun)
            return;
        sun.Transform.LocalScale = new(GetFloat("size", 6));
        // With the constants above, the shadow starts after 3 seconds, ends after 33, and
        // everything is cleared after 34.
        course = Steps()
            .Wait(Warning)
            .Call(() =>
            {
                ShowCount(1, -1, Lasts);
                moon = sun.Find("Position")?.Transform;
            })
            .Wait(Lasts)
            .Call(() =>
            {
                // Must be null before the shade goes off, or the next look could switch it on
                // again during the fade.
                moon = null;
                shade(false);
            })
            .Wait(Fades)
            .Call(HideAllEffect);
    }

    /// <summary>The shadow lies where sun and moon cover each other.</summary>
    private void JudgePosition(float delta)
    {
        if (moon is null)
            return;
        nextLook -= delta;
        if (nextLook > 0)
            return;
        nextLook = Look;
        var size = GetFloat("size", 6);
        var position = m_Entity.position with { Y = 0 };
        // Both circles have radius `size`, one around the world's origin and one around this
        // point. With size 6 and the moon at X -2, the middle is X 4: a hero at X 1 is inside
        // both, one at X -3 is 7 away and outside.
        var middle = moon.Position with { X = moon.Position.X + size, Y = 0 };
        shade(!m_Entity.GetIsDead() && position.Length() < size && (position - middle).Length() < size);
    }

    private void AddBuff()
    {
        m_Entity.AddDebuff(GetInt("bleed_buff", 1021031), 1, m_SkillData.SkillType);
        GameLogic.SendBuff(m_Entity, m_Entity, GetInt("defense_buff", 1021032), mSkillLevel, 0);
        m_Entity.PlayEffect(Enters);
        KeepEffect(Stays);
    }

    private void RemoveBuff()
    {
        m_Entity.RemoveDebuff(GetInt("bleed_buff", 1021031));
        GameLogic.SendRemoveBuff(m_Entity, m_Entity, GetInt("defense_buff", 1021032));
        m_Entity.PlayEffect(Leaves);
        RemoveEffect();
    }

    private void HideAllEffect()
    {
        // Stops steps still waiting, which could otherwise set `moon` again in the next room.
        course?.Kill();
        course = null;
        moon = null;
        isCooling = true;
        shade(false);
        sky.End();
        SoundManager.Instance?.StopUI(Song);
        HideCount();
    }
}
