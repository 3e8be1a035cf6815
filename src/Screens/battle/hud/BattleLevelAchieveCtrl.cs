using Game.Battle;

namespace Screens.Battle;

/// <summary>How the run stands with the feat that the player tries.</summary>
public sealed class BattleLevelAchieveCtrl : Component
{
    private const int Hits = 1001, Seconds = 1002;

    private const float Pause = 0.25f;

    private BattleConditionUIBase? condition;
    private Sequence? looking;

    public void Show(bool value)
    {
        SceneObject.SetActive(value);
        looking?.Kill();
        condition?.SceneObject.Destroy();
        condition = null;
        // What is only counted needs no eye on it.
        if (!value || Save.Achieve_Get(GameLogic.Hold.BattleData.ActiveID) is not { mData.CondType: Hits or Seconds } feat)
            return;
        var view = Singletons.Get<Templates>().Make($"UIPanel/BattleUI/condition/condition{feat.mData!.CondType}");
        GameTools.SetParentNormal(view.Transform, Transform);
        condition = view.GetComponent<BattleConditionUIBase>();
        condition?.Init(feat);
        // Nobody reads faster, and each look makes a new text.
        looking = Tweens.New().With(this).Call(() => condition?.Refresh()).Wait(Pause).Loop();
    }
}
