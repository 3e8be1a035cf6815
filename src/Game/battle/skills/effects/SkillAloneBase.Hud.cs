using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>What the player sees of a skill.</summary>
public abstract partial class SkillAloneBase
{
    private const float IconDelaySeconds = 0.3f;

    /// <summary>Of what a skill tells above the hero.</summary>
    internal static readonly Color Gold = new(0xFF, 0xBA, 0x00);

    private bool isKnown;

    /// <summary>Shows an effect of the skill in the room, as <see cref="GameLogic.PlayEffect"/> does.</summary>
    protected SceneObject? PlayEffect([IdOf("Fx_fx")] int fxId, Vector3 position, bool playSound = true, Action<SceneObject>? onLoaded = null) =>
        GameLogic.PlayEffectOf(m_Entity, fxId, position, playSound, onLoaded);

    /// <summary>Takes an object of the skill from its pool, as <see cref="GameLogic.EffectGet"/> does.</summary>
    protected void EffectGet(string path, Action<SceneObject> onLoaded) => GameLogic.EffectGet(path, effect =>
    {
        GameLogic.ShowSide(effect, m_Entity);
        onLoaded(effect);
    });

    /// <summary>Shows a text above the hero, for example what a pet has done for him.</summary>
    protected static void ShowTextAtHero([TextId] string textID, params ReadOnlySpan<object?> args) =>
        GameLogic.AppendTextChange(LanguageManager.Instance.GetLanguageByTID(textID, args), Gold, HitType.SkillTips, interval: 1);

    /// <summary>
    /// Names what a skill of the hero's equipment puts into the room when the player sees it for the first time: he has not chosen it there.
    /// </summary>
    protected void Introduce()
    {
        const string IntroducedKey = "skill_introduced";
        if (isKnown || m_Entity != GameLogic.Self || !m_SkillData.IsBrought)
            return;
        isKnown = true;
        var save = Save.LocalSave.Instance;
        var skill = $"{m_SkillData.SkillID}";
        if (save.GetPlayerPrefsBool(IntroducedKey, skill))
            return;
        save.SetPlayerPrefsBool(IntroducedKey, skill, true);
        GameLogic.AppendTextChange(LanguageManager.Instance.GetSkillName(m_SkillData.SkillID), Gold, HitType.SkillTips, interval: 1);
    }

    /// <summary>Shows a number at the skill's icon, and its limit.</summary>
    /// <param name="seconds">How long the number counts; 0 until it is changed.</param>
    protected void ShowCount(int count, int limit = int.MaxValue, float seconds = 0) =>
        m_Entity.ShowSkillCount(m_SkillData.SkillID, count, limit, seconds);

    /// <summary>Shows again what the skill had counted before the game was closed, as soon as the battle's screen has icons.</summary>
    protected void ShowKeptCount(Action show)
    {
        if (KeptCount > 0)
            After(IconDelaySeconds, show);
    }

    protected void HideCount() => m_Entity.HideSkillIcon(m_SkillData.SkillID);
}
