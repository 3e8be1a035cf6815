using Game.Save;

namespace Game.App;

/// <summary>The numbers that tune the game, each a row of table Config_config.</summary>
public static partial class GameConfig
{
    /// <summary>The row with the number of returns to life.</summary>
    private const int RebornCountRow = 91;

    private static Config_configModel Constants => LocalModelManager.Instance.Config_config;

    /// <summary>What the current room does to everybody in it.</summary>
    public static MapGoodData MapGood => Singletons.Get<MapGoodData>();

    /// <summary>How many talents the player has to buy before advertisements are offered in battles.</summary>
    public static int BattleAdUnlockTalentLevel => GetValue<int>(3003);

    /// <summary>The player's level from which the first purchase is offered.</summary>
    public static int GetFirstCharge() => GetValue<int>(11);

    /// <summary>The chapter that opens the hero road.</summary>
    public static int GetHeroModeStage() => GetValue<int>(12);

    /// <summary>The player's level from which discounts are offered.</summary>
    public static int GetDisCountGift() => GetValue<int>(Tuning.OffersLevel);

    /// <summary>The journey with the chapter of <see cref="GetOpenStageFive"/>. The one after it opens the secret realm.</summary>
    public static int GetOpenWeeks() => GetValue<int>(14);

    /// <summary>The chapter that opens the house of pets.</summary>
    public static int GetOpenStageFive() => GetValue<int>(15);

    /// <summary>The pet that a player gets first.</summary>
    public static int GetFirstBabyID() => GetValue<int>(Tuning.FirstPet);

    /// <summary>The player's level from which the first purchase is offered for the second time.</summary>
    public static int GetTwoCharge() => GetValue<int>(17);

    /// <summary>The player's level from which the first purchase is offered for the third time.</summary>
    public static int GetThreeCharge() => GetValue<int>(18);

    /// <summary>The item that unlocks the first pet.</summary>
    public static int GetFirstBabyEquipID() => GetValue<int>(19);

    /// <summary>In how many of 100 rooms an elite monster waits, unless the chapter says otherwise.</summary>
    public static int GetEliteSkillRatio() => GetValue<int>(20);

    /// <summary>The chapter from which on there are elite monsters.</summary>
    public static int GetEliteStage() => GetValue<int>(21);

    /// <summary>The journey with the chapter of <see cref="GetOpenStageTwo"/>.</summary>
    public static int GetOpenFourWeeks() => GetValue<int>(22);

    /// <summary>The chapter that opens the workshop.</summary>
    public static int GetOpenStageTwo() => GetValue<int>(23);

    /// <summary>The part of its damage that an arrow still does to a second enemy, to which it has flown on.</summary>
    public static float GetArrowEject() => GetValue<float>(30);

    /// <summary>The part of its damage that a bullet keeps at each wall from which it rebounds.</summary>
    public static float GetReboundHit() => GetValue<float>(40);

    public static float GetReboundSpeed() => GetValue<float>(41);

    /// <summary>How many monsters destroy the tower by getting in.</summary>
    public static int GetTowerMaxEnter() => GetValue<int>(50);

    public static int GetTowerMaxHP() => GetValue<int>(51);

    public static int GetEquipGuide_alllayer() => GetValue<int>(120);

    /// <summary>The greatest chance that a monster drops equipment; 1 is certain.</summary>
    public static float GetEquipDropMaxRate() => GetValue<float>(130);

    /// <summary>For how many days a harvest gathers at most.</summary>
    public static int GetHarvestMaxDay() => GetValue<int>(Tuning.HarvestDays);

    public static short GetKeyTrustCount() => GetValue<short>(150);

    /// <summary>The stamina that one run through a chapter costs.</summary>
    public static int GetModeLevelKey() => GetValue<int>(Tuning.BattleStamina);

    public static int GetTrapHitBase() => GetValue<int>(2001);

    /// <summary>How many talents the player has to buy before monsters drop equipment.</summary>
    public static int GetEquipUnlockTalentLevel() => GetValue<int>(3001);

    /// <summary>How many talents the player has to buy before monsters drop experience for equipment.</summary>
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
    public static int GetRebornCount() => GetValue<int>(RebornCountRow) + (LocalSave.Instance.BattleIn?.FixMaxRelornCount ?? 0);

    /// <summary>What the next return to life costs.</summary>
    /// <param name="countLeft">How often the hero can still come back.</param>
    public static int GetRebornDiamond(int countLeft) => GetValue<int>(Tuning.FirstRevivalPrice + GetRebornCount() - countLeft);

    /// <summary>Whether the pearl lottery is hidden on this platform.</summary>
    public static bool ForbidShowPearlLottery() => Constants.GetValueList(10106).Contains(GetPlatfromID());

    /// <summary>Whether the store of this platform shows that a price has fallen.</summary>
    public static bool ShowsFallenPrices() => Constants.GetValueList(10107).Contains(GetPlatfromID());

    /// <summary>Looks that a room outside of the chapters can have, each with its music.</summary>
    public static List<DBCKeyValue> GetRanMapList() => Constants.GetDBCKeyValueList(170);

    /// <summary>How many numbered looks there are for such a room; the given number if the table names none.</summary>
    public static int GetRanMapMax(int max) => GetValue<int>(170) is >= 1 and var value ? value : max;

    public static T GetValue<T>([IdOf("Config_config")] int id) where T : struct, System.Numerics.INumber<T> => Constants.GetValue<T>(id);

    /// <summary>What the pass adds to something; 0 for players without it.</summary>
    public static int GetPassPrivilege(int row) =>
        LocalSave.Instance.base_lg.GetVipBox().Passport.BuyTime >= 1 ? PrivilegeOf(row) : 0;

    /// <summary>What a pass or a card adds to something for those who have bought it.</summary>
    /// <param name="row">A constant of <see cref="ClientLogic.GameCommon.Privilege"/>.</param>
    public static int PrivilegeOf(int row) => Math.Max(0, LocalModelManager.Instance.CardPrivilege.GetBeanById(row)?.ServerBaseAttr ?? 0);
}
