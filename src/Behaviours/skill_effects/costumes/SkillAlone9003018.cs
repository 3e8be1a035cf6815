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
    private bool isCooling = true;
    private float nextLook;

    protected override void OnInstall()
    {
        Publish("recover", GetFloat("recover", 0.3f), on: m_Entity);
        shade = Switch(sign => Shade(sign > 0));
        AtEnd(End);
        On(fighter => ref fighter.OnHitTarget, (_, _, hit) =>
        {
            if (isCooling && seen < GetInt("maxCount", 1) && IsBulletAttack(hit.bulletdata) && GetRatioIntResult(GetInt("ratio", 20)))
                Begin();
        });
        OnNextRoom(_ =>
        {
            seen = 0;
            End();
        });
        EachFrame(delta => Watch(delta));
    }

    private void Begin()
    {
        (isCooling, seen) = (false, seen + 1);
        TipsUIManager.Instance.ShowTime(LanguageManager.Instance.GetLanguageByTID("日食3秒后即将到来"), Warning);
        sky.Shown = GameLogic.PlayEffect(Eclipse, default);
        SoundManager.Instance?.PlayUI(Song);
        if (sky.Shown is not { } sun)
            return;
        sun.Transform.LocalScale = new(GetFloat("size", 6));
        course = Steps().Wait(Warning).Call(() =>
        {
            m_Entity.OnEquipSkillBuffUpdate?.Invoke(m_SkillData.SkillID, 1, -1, Lasts);
            moon = sun.Find("Position")?.Transform;
        }).Wait(Lasts).Call(() =>
        {
            moon = null;
            shade(false);
        }).Wait(Fades).Call(End);
    }

    /// <summary>The shadow lies where sun and moon cover each other.</summary>
    private void Watch(float delta)
    {
        if (moon is null || (nextLook -= delta) > 0)
            return;
        nextLook = Look;
        var (size, place) = (GetFloat("size", 6), m_Entity.position with { Y = 0 });
        var middle = moon.Position with { X = moon.Position.X + size, Y = 0 };
        shade(!m_Entity.GetIsDead() && place.Length() < size && (place - middle).Length() < size);
    }

    private void Shade(bool inside)
    {
        var (bleeding, safety) = (GetInt("bleed_buff", 1021031), GetInt("defense_buff", 1021032));
        SetEntityDataArgs("haveBuff", inside, true);
        m_Entity.PlayEffect(inside ? Enters : Leaves);
        if (inside)
        {
            m_Entity.AddDebuff(bleeding, 1, m_SkillData.SkillType);
            GameLogic.SendBuff(m_Entity, m_Entity, safety, mSkillLevel, 0);
            KeepEffect(Stays);
        }
        else
        {
            m_Entity.RemoveDebuff(bleeding);
            GameLogic.SendRemoveBuff(m_Entity, m_Entity, safety);
            RemoveEffect();
        }
    }

    private void End()
    {
        course?.Kill();
        (course, moon, isCooling) = (null, null, true);
        shade(false);
        sky.End();
        SoundManager.Instance?.StopUI(Song);
        HideCount();
    }
}
