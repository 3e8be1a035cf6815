using Game.Battle;

namespace Screens.Battle;

/// <summary>The bar with the total health of all bosses in a room, and the icons of the buffs that they have.</summary>
public sealed partial class BattleBossHPCtrl : BattleTopBar
{
    private const int ShadowChangeEffect = 10008530, ShadowStayEffect = 10008529;

    [View(Optional = true)] private SceneObject? ExceptionIcon = null;
    [View(Optional = true)] private BuffIconCtrl? buffIconCtrl = null;

    private SceneObject? shadowEffect;

    public override void DeInit()
    {
        base.DeInit();
        buffIconCtrl?.CleanUp();
        UpdateShadowUIEffect(false);
    }

    public void UpdateBossHP(float healthRatio)
    {
        if (healthRatio > 0)
        {
            SetFill(healthRatio);
            return;
        }

        Show(false);
        buffIconCtrl?.CleanUp();
    }

    public void AddUIBuffEffect(string attribute) => buffIconCtrl?.AddUIBuffEffect(attribute);

    public void RemoveUIBuffEffect(string attribute) => buffIconCtrl?.RemoveUIBuffEffect(attribute);

    /// <summary>Marks that the bosses are afflicted, if the hero deals more damage to such enemies.</summary>
    public void UpdateException(int afflictions)
    {
        if (GameLogic.SelfAttribute.ExceptionDmgPercent.Value > 0)
            ExceptionIcon?.SetActive(afflictions > 1);
    }

    public void UpdateShadowUIEffect(bool isShown)
    {
        if (isShown && shadowEffect is null)
        {
            GameLogic.PlayUIEffect(ShadowChangeEffect, BG.Transform, effectGo: null, isShow: true, playSound: true);
            GameLogic.PlayUIEffect(ShadowStayEffect, BG.Transform, effectGo: null, isShow: true, playSound: true,
                (effect, _) => shadowEffect = effect);
        }
        else if (!isShown && shadowEffect is { } effect)
        {
            GameLogic.PlayUIEffect(ShadowChangeEffect, effect.Transform.Parent, effectGo: null, isShow: true, playSound: true);
            GameLogic.EffectCache(effect);
            shadowEffect = null;
        }
    }
}
