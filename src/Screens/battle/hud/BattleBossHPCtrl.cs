using Game.Battle;

namespace Screens.Battle;

/// <summary>The health of all bosses of a room together, with the states that lie on them.</summary>
public sealed partial class BattleBossHPCtrl : BattleTopBar
{
    private const int ShadowComes = 10008530, Shadow = 10008529;

    [View(Optional = true)] private SceneObject? ExceptionIcon = null;
    [View(Optional = true)] private BuffIconCtrl? buffIconCtrl = null;

    private SceneObject? shadowEffect;

    public override void DeInit()
    {
        base.DeInit();
        buffIconCtrl?.CleanUp();
        UpdateShadowUIEffect(false);
    }

    public void UpdateBossHP(float value)
    {
        if (value > 0)
        {
            Fill(value);
            return;
        }

        Show(false);
        buffIconCtrl?.CleanUp();
    }

    public void AddUIBuffEffect(string attribute) => buffIconCtrl?.AddUIBuffEffect(attribute);

    public void RemoveUIBuffEffect(string attribute) => buffIconCtrl?.RemoveUIBuffEffect(attribute);

    /// <summary>Shows heroes who deal more damage to afflicted bosses when these are afflicted.</summary>
    public void UpdateException(int exceptionNum)
    {
        if (GameLogic.SelfAttribute.ExceptionDmgPercent.Value > 0)
            ExceptionIcon?.SetActive(exceptionNum > 1);
    }

    public void UpdateShadowUIEffect(bool isShow)
    {
        if (isShow && shadowEffect is null && child.Find("BG") is { } back)
        {
            GameLogic.PlayUIEffect(ShadowComes, back.Transform, null, true, true);
            GameLogic.PlayUIEffect(Shadow, back.Transform, null, true, true, (effect, _) => shadowEffect = effect);
        }
        else if (!isShow && shadowEffect is { } effect)
        {
            GameLogic.PlayUIEffect(ShadowComes, effect.Transform.Parent, null, true, true);
            GameLogic.EffectCache(effect);
            shadowEffect = null;
        }
    }
}
