using Game.Services;

namespace Game.Battle;

/// <summary>A strengthened monster: darker, and with an aura.</summary>
public class EntityMonsterStrenghBase : EntityMonsterBase
{
    private const int AuraEffect = 10007035;

    private readonly OwnEffect aura = new();

    public override void StartInit()
    {
        base.StartInit();
        m_Body?.SetStrengh();
        ShowAura();
    }

    /// <summary>Shows the aura again when the monster has changed into another character.</summary>
    public override void ChangeAIAction(int classID)
    {
        base.ChangeAIAction(classID);
        ShowAura();
    }

    public override void OnDeInitLogic()
    {
        base.OnDeInitLogic();
        aura.End();
    }

    private void ShowAura()
    {
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(AuraEffect) is not { Path: { } path } row)
        {
            SdkManager.CrashReport("EntityMonsterStrenghBase", $"PlayEffect[{AuraEffect}] is null.");
            return;
        }

        GameLogic.EffectGet(path, effect =>
        {
            if (effect is null || !IsInit)
            {
                GameLogic.EffectCache(effect);
                return;
            }

            aura.Shown = effect;
            GameTools.SetParentNormal(effect, m_Body?.AnimatorBodyObj?.Transform);
            GameLogic.PlayEffectSound(row.SoundID, position, effect);
            effect.GetComponent<StrenghEffectCtrl>()?.InitMesh(this);
        });
    }
}
