using Game.Save;

namespace Game.App;

/// <summary>The numbers that tune the game, each a row of table Config_config.</summary>
public static partial class GameConfig
{
    /// <summary>The row with the number of returns to life.</summary>
    private const int RebornCount = 91;

    private static Config_configModel Constants => LocalModelManager.Instance.Config_config;

    /// <summary>What the current room does to everybody in it.</summary>
    public static MapGoodData MapGood => Singletons.Get<MapGoodData>();

    public static int BattleAdUnlockTalentLevel => GetValue<int>(3003);

    /// <summary>The player's level from which the first purchase is offered.</summary>
    public static int GetFirstCharge() => GetValue<int>(11);

    public static int GetHeroModeStage() => GetValue<int>(12);

    public static int GetDisCountGift() => GetValue<int>(13);

    public static int GetOpenWeeks() => GetValue<int>(14);

    public static int GetOpenStageFive() => GetValue<int>(15);

    public static int GetFirstBabyID() => GetValue<int>(Tuning.FirstPet);

    public static int GetTwoCharge() => GetValue<int>(17);

    public static int GetThreeCharge() => GetValue<int>(18);

    public static int GetFirstBabyEquipID() => GetValue<int>(19);

    /// <summary>In how many of 100 rooms an elite monster waits, unless the chapter says otherwise.</summary>
    public static int GetEliteSkillRatio() => GetValue<int>(20);

    public static int GetEliteStage() => GetValue<int>(21);

    public static int GetOpenFourWeeks() => GetValue<int>(22);

    public static int GetOpenStageTwo() => GetValue<int>(23);

    /// <summary>The part of its damage that an arrow still does to a second enemy, to which it has flown on.</summary>
    public static float GetArrowEject() => GetValue<float>(30);

    /// <summary>The part of its damage that a bullet keeps at each wall from which it rebounds.</summary>
    public static float GetReboundHit() => GetValue<float>(40);

    public static float GetReboundSpeed() => GetValue<float>(41);

    public static int GetTowerMaxEnter() => GetValue<int>(50);

    public static int GetTowerMaxHP() => GetValue<int>(51);

    public static int GetEquipGuide_alllayer() => GetValue<int>(120);

    public static float GetEquipDropMaxRate() => GetValue<float>(130);

    public static int GetHarvestMaxDay() => GetValue<int>(Tuning.HarvestDays);

    public static short GetKeyTrustCount() => GetValue<short>(150);

    /// <summary>The stamina that one run through a chapter costs.</summary>
    public static int GetModeLevelKey() => GetValue<int>(Tuning.BattleStamina);

    public static int GetTrapHitBase() => GetValue<int>(2001);

    public static int GetEquipUnlockTalentLevel() => GetValue<int>(3001);

    public static int GetEquipExpUnlockTalentLevel() => GetValue<int>(3002);

    /// <summary>The most stamina that refills by itself, without what a pass adds.</summary>
    public static int GetMaxKeyCount(bool isDefaultValue) =>
        GetValue<int>(Tuning.FullStamina) + (isDefaultValue ? 0 : GetPassPrivilege(Privilege.Stamina));

    /// <summary>The stamina of a new player.</summary>
    public static int GetMaxKeyStartCount() => 2 * GetValue<int>(Tuning.FullStamina);

    /// <summary>Seconds for one point of stamina.</summary>
    public static int GetKeyRecoverTime() => GetValue<int>(Tuning.SecondsPerStamina);

    public static bool CanShowDisCountGift() => LocalModelManager.Instance.Player.Level >= GetDisCountGift();

    /// <summary>How often the hero can come back to life in a battle.</summary>
    public static int GetRebornCount() => GetValue<int>(RebornCount) + (LocalSave.Instance.BattleIn?.FixMaxRelornCount ?? 0);

    /// <summary>What the next return to life costs.</summary>
    /// <param name="returnsLeft">How often the hero can still come back.</param>
    public static int GetRebornDiamond(int returnsLeft) => GetValue<int>(Tuning.FirstRevivalPrice + GetRebornCount() - returnsLeft);

    /// <summary>Whether the pearl lottery is hidden on this platform.</summary>
    public static bool ForbidShowPearlLottery() => Constants.GetValueList(10106).Contains(GetPlatfromID());

    /// <summary>Whether the store of this platform shows that a price has fallen.</summary>
    public static bool ShowsFallenPrices() => Constants.GetValueList(10107).Contains(GetPlatfromID());

    /// <summary>Looks that a room outside of the chapters can have, each with its music.</summary>
    public static List<DBCKeyValue> GetRanMapList() => Constants.GetDBCKeyValueList(170);

    public static int GetRanMapMax(int max)
    {
        var configuredMax = GetValue<int>(170);
        return configuredMax >= 1 ? configuredMax : max;
    }

    public static T GetValue<T>([IdOf("Config_config")] int id) where T : struct, System.Numerics.INumber<T> => Constants.GetValue<T>(id);

    /// <summary>What the pass adds to something; 0 for players without it.</summary>
    public static int GetPassPrivilege(int row) => LocalSave.Instance.base_lg.GetVipBox().Passport.BuyTime >= 1
        ? Math.Max(0, LocalModelManager.Instance.CardPrivilege.GetBeanById(row)?.ServerBaseAttr ?? 0)
        : 0;
}
