using Game.Services;

namespace Game.Battle;

/// <summary>A strengthened monster: darker, and with an aura.</summary>
public class EntityMonsterStrenghBase : EntityMonsterBase
{
    private const int Aura = 10007035;

    private SceneObject? effect_strengh;

    public override void StartInit()
    {
        base.StartInit();
        m_Body?.SetStrengh();
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(Aura) is not { Path: { } path } row)
        {
            SdkManager.CrashReport("EntityMonsterStrenghBase", $"PlayEffect[{Aura}] is null.");
            return;
        }

        GameLogic.EffectGet(path, effect =>
        {
            if (effect is null || !IsInit)
            {
                GameLogic.EffectCache(effect);
                return;
            }

            effect_strengh = effect;
            GameTools.SetParentNormal(effect, m_Body?.AnimatorBodyObj?.Transform);
            GameLogic.PlayEffectSound(row.SoundID, position, effect);
            effect.GetComponent<StrenghEffectCtrl>()?.InitMesh(this);
        }, active: true);
    }

    public override void OnDeInitLogic()
    {
        base.OnDeInitLogic();
        if (effect_strengh is not null)
            GameLogic.EffectCache(effect_strengh);
        effect_strengh = null;
    }
}
