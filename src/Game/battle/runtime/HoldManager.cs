using Com.Base;
using Game.Services;

namespace Game.Battle;

/// <summary>What lives as long as the game and serves every battle. The launcher puts it on the root object.</summary>
public sealed partial class HoldManager : BaseManager
{
    /// <summary>What is played, and how the run goes.</summary>
    public BattleModuleData BattleData { get; } = new();

    public GuideManager Guide { get; } = new();

    /// <summary>What monsters drop.</summary>
    public DropManager Drop => field ??= new();

    /// <summary>Makes everything ready for a new battle.</summary>
    public void BattleDataReset()
    {
        Drop.Reset();
        BattleData.Reset();
        lastPreloadRow = -1;
        PreLoad(0);
    }

    protected override void Awake()
    {
        base.Awake();
        GameLogic.SetHold(this);
        LocalModelManager.Instance.Battle = new RunningBattle();
    }
}
