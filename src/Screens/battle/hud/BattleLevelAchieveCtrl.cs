using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows how far the player is with the feat that he tries in this run.</summary>
public sealed class BattleLevelAchieveCtrl : Component
{
    private const int HitsCondition = 1001, TimeCondition = 1002; // kinds of feats
    private const float RefreshSeconds = 0.25f;

    private BattleConditionUIBase? condition;
    private Sequence? refreshing;

    public void Show(bool isShown)
    {
        SceneObject.SetActive(isShown);
        refreshing?.Kill();
        condition?.SceneObject.Destroy();
        condition = null;
        if (!isShown)
            return;
        // All other feats are only judged at the end of the run.
        if (Save.Achieve_Get(GameLogic.Hold.BattleData.ActiveID) is not { mData.CondType: HitsCondition or TimeCondition } feat)
            return;
        var view = Singletons.Get<Templates>().Make($"UIPanel/BattleUI/condition/condition{feat.mData!.CondType}");
        GameTools.SetParentNormal(view.Transform, Transform);
        condition = view.GetComponent<BattleConditionUIBase>();
        condition?.Init(feat);
        // Each refresh creates a new text, so it runs only a few times a second.
        refreshing = Tweens.New().EndWith(this).Call(() => condition?.Refresh()).Wait(RefreshSeconds).Loop();
    }
}
