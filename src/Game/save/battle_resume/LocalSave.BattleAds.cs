using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Videos in the middle of a battle.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set while the battle is the tutorial.</summary>
    public bool IsGuideGame;

    public int BattleAd_Get() => userInfo.BattleAdCount;

    public bool BattleAd_CanShow() => userInfo.BattleAdCount >= 1 && Card_GetLevel() >= GameConfig.BattleAdUnlockTalentLevel;

    public void BattleAd_Use()
    {
        userInfo.BattleAdCount--;
        userInfo.Refresh();
        GameLogic.Hold.BattleData.Battle_ad_use();
    }
}
