using Engine.Ui;
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Shows the state of an achievement during a battle: green while its condition is met, else red.</summary>
public abstract partial class BattleConditionUIBase : Component
{
    private static readonly Color metColor = new(0, 1, 0, 1);
    private static readonly Color unmetColor = new(1, 0, 0, 1);

    [View] private Label Text_Content = null!;

    protected LocalSave.AchieveDataOne mData { get; private set; } = null!;

    protected static BattleModuleData Battle => GameLogic.Hold.BattleData;

    protected string MaxText => mData.mCondition?.GetBattleMaxString() ?? "";

    public void Init(LocalSave.AchieveDataOne data)
    {
        mData = data;
        OnInit();
    }

    /// <summary>Called in each frame while it is shown.</summary>
    public void Refresh()
    {
        Text_Content.Text = OnRefresh();
        Text_Content.Color = mData.mCondition?.IsFinish() == true ? metColor : unmetColor;
    }

    protected virtual void OnInit()
    {
    }

    protected abstract string OnRefresh();
}

/// <summary>The hits that the hero took, as far as they count.</summary>
public sealed class BattleConditionUI1001 : BattleConditionUIBase
{
    protected override string OnRefresh() => $"{LanguageManager.Instance.GetLanguageByTID("成就_受伤次数")}: {HitCount}/{MaxText}";

    private int HitCount => (mData.mCondition as AchieveCondition1001)?.HitCount ?? 0;
}

/// <summary>How long the battle has lasted, and how long it may.</summary>
public sealed class BattleConditionUI1002 : BattleConditionUIBase
{
    protected override string OnRefresh() => $"{Utils.GetSecond2String(Battle.GetGameTime())}/{MaxText}";
}
