using Game.Battle;

namespace Screens.Battle;

/// <summary>How the run stands with the feat that the player tries.</summary>
public sealed class BattleLevelAchieveCtrl : Component
{
    private const int Hits = 1001, Seconds = 1002; // kinds of conditions
    private const float RefreshSeconds = 0.25f;

    private BattleConditionUIBase? condition;
    private Sequence? refreshing;

    public void Show(bool value)
    {
        SceneObject.SetActive(value);
        refreshing?.Kill();
        condition?.SceneObject.Destroy();
        condition = null;
        // Other feats are only judged at the end.
        if (!value || Save.Achieve_Get(GameLogic.Hold.BattleData.ActiveID) is not { mData.CondType: Hits or Seconds } feat)
            return;
        var view = Singletons.Get<Templates>().Make($"UIPanel/BattleUI/condition/condition{feat.mData!.CondType}");
        GameTools.SetParentNormal(view.Transform, Transform);
        condition = view.GetComponent<BattleConditionUIBase>();
        condition?.Init(feat);
        // Each look makes a new text, and nobody reads faster than this.
        refreshing = Tweens.New().With(this).Call(() => condition?.Refresh()).Wait(RefreshSeconds).Loop();
    }
}
