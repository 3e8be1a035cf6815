using System.Numerics;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

/// <summary>Shows numbers and texts that float up from fighters, and warnings.</summary>
public static partial class GameLogic
{
    private const string NumberPath = "Game/UI/HPChanger", NumberPath3D = "Game/UI/3DHPChanger";

    /// <summary>The scale of health bars and numbers that belong to the room and not to the screen.</summary>
    internal static readonly Vector3 WorldScale = new(0.02f, 0.032f, 1);

    /// <summary>The curves of a floating number: how it rises, how its size changes, and how it fades.</summary>
    internal const int NumberRise = 0, NumberSize = 1, NumberFade = 2;

    /// <summary>Seconds until the first of several texts shows.</summary>
    private const float FirstTextDelay = 0.5f;

    [IdOf("Curve_curve", Use = "rise")] private const int RiseCurve = 100013, HighRiseCurve = 100016, SlowRiseCurve = 100017;
    [IdOf("Curve_curve", Use = "size")] private const int PopCurve = 100014;
    [IdOf("Curve_curve", Use = "opacity")] private const int FadeCurve = 100015;

    /// <summary>Tells the player what comes next in the battle. Fighters go on behind the result, where nobody needs it.</summary>
    /// <param name="fighter">Who does it. When it falls, or the room is won, the text goes at once.</param>
    public static void Warn([TextId] string text, float seconds, EntityBase? fighter = null)
    {
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
            TipsUIManager.Instance.ShowUntil(IsOver, LanguageManager.Instance.GetLanguageByTID(text), seconds);

        bool IsOver() => Release.Mode?.RoomGenerate?.GetDoorIsOpen() == true || (fighter is not null && !fighter.IsAlive());
    }

    public static void CreateHPChanger(EntityBase? from, EntityBase? to, in HitStruct hit)
    {
        if (!to.Exists() || to.IsUnderGround)
            return;
        var isCritOfPlayer = from.Exists() && from.IsSelf && hit.type == HitType.Crit;
        if (isCritOfPlayer && hit.sourcetype is HitSourceType.eBullet or HitSourceType.eBody)
        {
            GameNode.CameraShake(CameraShakeType.Crit);
            to.PlaySound(Sounds.Crit);
        }

        foreach (var growing in to.GrowingNumbers)
            if (growing.TryAdd(hit))
                return;
        var parent = to.IsOnLineEntity ? GameNode.m_3DRoot : GameNode.m_HP;
        var number = Release.Effect.Take(to.IsOnLineEntity ? NumberPath3D : NumberPath, parent, active: true);
        GameTools.SetParentNormal(number, parent);
        number.GetComponent<HPChanger>()?.Init(to, hit);
        if (to.IsOnLineEntity)
            number.Transform.LocalScale = WorldScale;
    }

    public static void ShowHPMaxChange(long change) =>
        CreateHPChanger(from: null, Self, new() { type = HitType.HPMaxChange, real_hit = change });

    public static void ShowGoldNumChange(int type, int change) =>
        CreateHPChanger(from: null, Self, new() { type = HitType.GoldNumChange, CurrencyType = type, AddNum = change });

    public static void ShowTextChange(string text, Color color, HitType hitType) =>
        CreateHPChanger(from: null, Self, new() { type = hitType, Text = text, DefaultColor = color });

    /// <summary>Shows a text above the hero, after those that still wait.</summary>
    /// <param name="interval">Seconds after the text before this one.</param>
    public static void AppendTextChange(string text, Color color, HitType hitType, float interval)
    {
        if (State.mSeq is not { IsAlive: true })
        {
            State.mSeq = Tweens.New();
            interval = FirstTextDelay;
        }

        State.mSeq.Wait(interval).Call(() => ShowTextChange(text, color, hitType));
    }

    /// <summary>Drops the texts that still wait. Called when the hero leaves the room.</summary>
    public static void KillSequences()
    {
        State.mSeq?.Kill();
        State.mSeq = null;
    }

    /// <summary>How a number moves; null when nothing changes.</summary>
    /// <param name="curve"><see cref="NumberRise"/>, <see cref="NumberSize"/> or <see cref="NumberFade"/>.</param>
    public static Curve? GetHPChangerAnimation(HitType type, int curve)
    {
        var id = (type, curve) switch
        {
            (HitType.SkillTips, NumberSize) => 0,
            (_, NumberSize) => PopCurve,
            (_, NumberFade) => FadeCurve,
            (HitType.Crit or HitType.SkillTips, _) => HighRiseCurve,
            (HitType.HeadShot, _) => SlowRiseCurve,
            _ => RiseCurve,
        };
        return LocalModelManager.Instance.Curve_curve.GetCurve(id);
    }

    public static Color GetSkillColor(int skillType) =>
        EntityData.SkillTypeData.TryGetValue(skillType, out var skill) ? skill.color : Color.White;

    public static void AddUIBuffEffect(string attribute) => Self?.m_HPSlider?.AddUIBuffEffect(attribute);

    public static void RemoveUIBuffEffect(string attribute) => Self?.m_HPSlider?.RemoveUIBuffEffect(attribute);
}
