/*
 * Handles the electric explosion of a fighter from charge to warning. The buff and effect numbers
 * are read from shared values under one skill's key, and a 0 there means that nothing is started.
 * The exploders and their cooldown live in m_EntityData, to which the last methods only pass calls
 * on, doing nothing or returning null without it.
 */
namespace Game.Battle;

/// <summary>Electric charges, which make the fighter explode, and the arc of lightning that ties it to a bullet.</summary>
public abstract partial class EntityBase
{
    private const string FirecrackerStringSkill = "SkillAlone9000520";

    private SceneObject? electricExplodeWarningEffect;
    private ElectricArcCtrl? electricArc;

    public void SetElectricArc(ElectricArcCtrl? arc) => electricArc = arc;

    public ElectricArcCtrl? GetElectricArc() => electricArc;

    /// <summary>Charges the fighter with lightning, so that it explodes later. That needs a skill of the hero.</summary>
    public void AddElectricExplodeBuff()
    {
        // Comparing with true also stops here when m_EntityData is null.
        if (m_EntityData?.CanElectirExplode() != true)
            return;
        var buffID = GameLogic.GetEntityDataArgs<int>(FirecrackerStringSkill, "debuffid");
        // A fighter that still has the buff does not get it again.
        if (buffID != 0 && !HaveBuff(buffID))
            GameLogic.SendBuff(this, GameLogic.Self, buffID);
    }

    public void PlayElectricExplodeWaringEffect()
    {
        var effectID = GameLogic.GetEntityDataArgs<int>(FirecrackerStringSkill, "waringeffectid");
        if (effectID == 0)
            return;
        PlayEffect(effectID, onLoaded: warning =>
        {
            // The effect arrives by callback, when the fighter may no longer be initialised; it
            // then goes straight back to the cache.
            if (!IsInit)
            {
                EffectCache(warning);
                return;
            }

            // This must come first: it hands back an earlier warning before the field is
            // overwritten, and it sets the flag to false, which is raised again below.
            CacheElectricExplodeWaringEffect();
            electricExplodeWarningEffect = warning;
            m_EntityData.IsInExplodeWaring = true;
        });
    }

    public void CacheElectricExplodeWaringEffect()
    {
        EffectCache(electricExplodeWarningEffect);
        electricExplodeWarningEffect = null;
        if (m_EntityData is not null)
            m_EntityData.IsInExplodeWaring = false;
    }

    public void UpdateElectirExplodeCD() => m_EntityData?.UpdateElectirExplodeCD();

    public void AddNewElectriExpoder(EntityData.ElectriExpoder exploder) => m_EntityData?.AddNewElectriExpoder(exploder);

    public List<EntityData.ElectriExpoder>? GetElectriExpoder() => m_EntityData?.GetElectriExpoder();

    public void RemoveElectriExpoder(EntityData.ElectriExpoder exploder) => m_EntityData?.RemoveElectriExpoder(exploder);
}
