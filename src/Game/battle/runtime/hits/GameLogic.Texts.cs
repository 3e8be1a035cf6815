using System.Numerics;

namespace Game.Battle;

/// <summary>Numbers and words that float up from fighters.</summary>
public static partial class GameLogic
{
    private const string NumberPath = "Game/UI/HPChanger", NumberPath3D = "Game/UI/3DHPChanger";

    /// <summary>The size of bars and numbers that stand in the world instead of on the screen.</summary>
    internal static readonly Vector3 WorldScale = new(0.02f, 0.032f, 1);

    /// <summary>The first of several texts comes after this time.</summary>
    private const float FirstText = 0.5f;

    [IdOf("Curve_curve", Use = "rise")] private const int Rises = 100013, RisesHigh = 100016, RisesSlowly = 100017;
    [IdOf("Curve_curve", Use = "size")] private const int Pops = 100014;
    [IdOf("Curve_curve", Use = "opacity")] private const int Fades = 100015;

    public static void CreateHPChanger(EntityBase? from, EntityBase? to, in HitStruct hit)
    {
        if (!to.Exists())
            return;
        if (from.Exists() && from.IsSelf && hit.type == HitType.Crit && hit.sourcetype is HitSourceType.eBullet or HitSourceType.eBody)
            GameNode.CameraShake(CameraShakeType.Crit);
        if (to.Wound?.TryAdd(to, hit) == true)
            return;
        var parent = to.IsOnLineEntity ? GameNode.m_3DRoot : GameNode.m_HP;
        var number = Release.Effect.Take(to.IsOnLineEntity ? NumberPath3D : NumberPath, parent, active: true);
        GameTools.SetParentNormal(number, parent);
        number.GetComponent<HPChanger>()?.Init(to, hit);
        if (to.IsOnLineEntity)
            number.Transform.LocalScale = WorldScale;
    }

    public static void ShowHPMaxChange(long change) => CreateHPChanger(null, Self, new() { type = HitType.HPMaxChange, real_hit = change });

    public static void ShowGoldNumChange(int type, int change) =>
        CreateHPChanger(null, Self, new() { type = HitType.GoldNumChange, CurrencyType = type, AddNum = change });

    public static void ShowTextChange(string text, Color color, HitType hitType) =>
        CreateHPChanger(null, Self, new() { type = hitType, Text = text, DefaultColor = color });

    /// <summary>Shows a text above the hero after those that wait already, and that many seconds after the last of them.</summary>
    public static void AppendTextChange(string text, Color color, HitType hitType, float interval)
    {
        if (State.mSeq is not { IsAlive: true })
        {
            State.mSeq = Tweens.New();
            interval = FirstText;
        }

        State.mSeq.Wait(interval).Call(() => ShowTextChange(text, color, hitType));
    }

    /// <summary>Texts that wait are not shown any more: the hero leaves the room.</summary>
    public static void KillSequences()
    {
        State.mSeq?.Kill();
        State.mSeq = null;
    }

    /// <summary>How a number moves: 0 up, 1 its size, 2 how it fades. Null for what stays as it is.</summary>
    public static Curve? GetHPChangerAnimation(HitType type, int curve)
    {
        var id = (type, curve) switch
        {
            (HitType.SkillTips, 1) => 0,
            (_, 1) => Pops,
            (_, 2) => Fades,
            (HitType.Crit or HitType.SkillTips, _) => RisesHigh,
            (HitType.HeadShot, _) => RisesSlowly,
            _ => Rises,
        };
        return LocalModelManager.Instance.Curve_curve.GetCurve(id);
    }

    public static Color GetSkillColor(int skillType) =>
        EntityData.SkillTypeData.TryGetValue(skillType, out var skill) ? skill.color : Color.White;

    public static void AddUIBuffEffect(string attribute) => Self?.m_HPSlider?.AddUIBuffEffect(attribute);

    public static void RemoveUIBuffEffect(string attribute) => Self?.m_HPSlider?.RemoveUIBuffEffect(attribute);
}
