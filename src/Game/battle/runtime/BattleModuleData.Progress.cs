using Game.App;

namespace Game.Battle;

/// <summary>How far the run has come, and how many more lives the hero has.</summary>
public sealed partial class BattleModuleData
{
    private int rebornCount;
    private TurnTableType rewardType;
    private int rewardLayer = -1;

    /// <summary>Notes that the hero has reached a room.</summary>
    public void SetLayer(int layer)
    {
        this.layer = layer;
        var stage = Level_CurrentStage;
        if (stage == 0)
            Save.SetGuideStageNum(layer);
        if (GetMode() != GameMode.eLevel)
            return;
        if (layer > 0)
            Save.BattleIn?.FeatSeconds = GetGameTime();
        if (GameLogic.Hold.Guide.GetNeedGuide())
            return;
        if (GameLogic.Hold.Guide.mEquip.process == 0 && Save.GetHaveEquips(withWorn: true).Count == 1)
            Save.SaveExtra.AddEquipAllLayer();
        Save.SaveExtra.AddLayerCount(stage, layer);
    }

    public int GetLayer() => layer;

    public void SetRebornCount(int count) => rebornCount = count;

    public int GetRebornCount() => rebornCount;

    public void UseReborn() => rebornCount--;

    /// <summary>Whether the hero can come back to life. When no revival is left, a potion can give one, a few times in a run.</summary>
    public bool GetCanReborn()
    {
        if (rebornCount > 0)
            return true;
        if (Save.RunData.ItemReviveCount >= GameConfig.GetValue<int>(Tuning.MaxPotions))
            return false;
        var potions = Save.GetPropByID(GameConfig.GetValue<int>(Tuning.Potion))?.Count ?? 0;
        return potions >= GameConfig.GetValue<int>(Tuning.PotionsPerRevival);
    }

    /// <summary>Draws whether and where the run offers the turntable a second time.</summary>
    public void reset_reward()
    {
        rewardType = TurnTableType.eInvalid;
        rewardLayer = -1;
        if (mode != GameMode.eLevel || Chapters.GetBeanByChapter(Level_CurrentStage) is not { DropAddProb: >= 1 } row)
            return;
        if (GameLogic.Random(0, 100) < row.DropAddProb && row.DropAddCond is [var minLayer, var maxLayer])
            rewardLayer = GameLogic.Random(minLayer, Math.Max(minLayer, maxLayer));
    }

    public void SetRewardType(TurnTableType type) => rewardType = type;
}
