/*
 * Gives scripts fixed names for the rules on packs, shortages, pets, videos, furnaces, chests,
 * outfits, artifacts, offered skills, plans and upgrades. Nearly all members hand their arguments
 * to one helper, such as Packs or PetCare, and return its answer. Rewards are handled here:
 * GetSignReward walks the two reward lists of a product and calls AddRewardFly for each entry,
 * which queues the gain in Purse and plays a sound. The recipe dictionaries are also built here,
 * from the lists that Furnaces holds.
 */
using ClientLogic.Data;
using Game.Services;

namespace Game.Save;

/// <summary>The rules beside the player's data by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>
    /// True only while time is left: 0 seconds gives false, and so does a negative answer.
    /// </summary>
    public bool GetTimeLimit(int ID) => Buyer.SecondsLeft(LocalModelManager.Instance.PayGift.GetBeanById(ID)) > 0;

    /// <summary>
    /// The number is an id of Config_config, as its attribute tells, so do not pass the id of a
    /// pack.
    /// </summary>
    public void OpenPayGift([IdOf("Config_config")] int ConfigID) => Packs.Open(ConfigID);

    public string GetChargeInfo(int ID) => Packs.PriceOf(ID);

    public bool IsShowShopSpecialDisCount(int ID) => Packs.HasFallenPrice(ID);

    /// <summary>The last of what a product gives at once and each day flies to the purse.</summary>
    public void GetSignReward(int ID, SceneObject? Node)
    {
        // A product that the table lacks gives nothing, and gains already waiting stay, because
        // this returns before ClearFly.
        if (LocalModelManager.Instance.Shop_Shop.GetBeanById(ID) is not { } row)
            return;
        // The reward given at once comes first and the daily one second. The order decides which
        // of them is left waiting at the end.
        foreach (var list in (DBCKeyValue[]?[])[row.FirstReward, row.SignRewardSet])
        {
            // Runs once per list, so the second round drops what the first one queued: with A in
            // FirstReward and B in SignRewardSet, only B still waits. It happens even if the
            // second list is null. Without a living node nothing is cleared, as nothing will be
            // queued either.
            if (Node.Exists())
                ClearFly();
            // Either column may be null and then counts as an empty list.
            foreach (var entry in list ?? [])
                AddRewardFly(entry, Node);
        }
    }

    /// <summary>Lets a currency fly from a node to the bar at the top, as soon as the server has given it.</summary>
    public void AddRewardFly(DBCKeyValue? Reward, SceneObject? Node)
    {
        // The node must exist because its position is where the flight begins. The single reward
        // is wrapped in an array because Rewards() converts a collection.
        if (Reward is not null && Node.Exists())
            Purse.AwaitRewards(new[] { Reward }.Rewards(), Node.Transform.Position);
        // Stands outside the condition, so the sound is asked for even when nothing was queued,
        // and once per entry: a list of three asks three times. Without a sound manager it stays
        // silent.
        SoundManager.Instance?.PlayOnce(Sounds.Fly);
    }

    public bool HaveDisCountGift() => Packs.IsAnyOnSale();

    public bool HaveDiscountRed(int type = -1) => Packs.HasNews(type);

    public bool HaveChangeDayDiscountRed() => Packs.HasNewChoice();

    public bool DiscountKeyIsOpen(int key) => Packs.IsChoiceOpen(key);

    public void ReSetPayGiftBuyCount() => Packs.ResetCounts();

    public void CleanQianXiLianXuGift() => Packs.ResetEveCounts();

    /// <summary>
    /// Takes an id of Config_config to tell which chain to reset; ReSetPayGiftBuyCount and
    /// CleanQianXiLianXuGift take no argument and reset other counts.
    /// </summary>
    public void CleanLianXuGift([IdOf("Config_config")] int constant) => Packs.ResetChainCounts(constant);

    public void Refund_QueryRefund() => Packs.AskForRefund();

    public bool HaveReturnReward() => Packs.HasRefund();

    public bool HaveFirstChargeRed() => Packs.HasFirstPurchaseGift();

    public bool HaveWelfareReward() => Packs.HasCardGift();

    public void OpenBuyGoldTipsWindow(Dictionary<int, int> ShopIDDict,
        List<RewardData> NeedItemList, Action CallBack, int LayerNum, int PanelPosZ) =>
        Shortage.AskToBuy(ShopIDDict, NeedItemList, CallBack, LayerNum, PanelPosZ);

    /// <summary>
    /// Turns wanted goods into a plan of purchases. Its type fits ShopIDDict in GetShopCostDict,
    /// GetShopRewardDict and OpenBuyGoldTipsWindow.
    /// </summary>
    public Dictionary<int, int> GetDuiHuanNeedIDDict(IEnumerable<RewardData> BuyItemList) => Shortage.PlanFor(BuyItemList);

    /// <summary>
    /// Takes and returns the same type, but the result holds costs and not shop ids, so never pass
    /// it on as a ShopIDDict; the compiler would not notice.
    /// </summary>
    public Dictionary<int, int> GetShopCostDict(Dictionary<int, int> ShopIDDict) => Shortage.CostOf(ShopIDDict);

    public List<RewardData> GetShopRewardDict(Dictionary<int, int> ShopIDDict) => Shortage.GoodsOf(ShopIDDict);

    public bool IsHaveFestShopByItemID(int Type, int ID) => Shortage.Sells(Type, ID);

    public List<int> CanUnLockBabyList() => PetCare.Unlockable();

    public bool BabyCanUnlock(Character_Baby row) => PetCare.CanUnlock(row);

    /// <summary>
    /// Returns a list although the name sounds like a yes or no, so check its count. BabyCanLevelUp
    /// answers for a single pet.
    /// </summary>
    public List<int> IsBabyCanLevelUp() => PetCare.FeedablePets();

    public bool BabyCanLevelUp(Character_Baby row) => PetCare.CanFeed(row);

    public List<int> IsBabyCanStarUp() => PetCare.TeachablePets();

    public bool BabyCanStarUp(Character_Baby row) => PetCare.CanTeach(row);

    public bool IsBabyNeedTalentUp(int BabyID, bool IsOtherPlayer) => PetCare.NeedsTalent(BabyID, IsOtherPlayer);

    public bool BabyCanTalentUp1(int BabyID, bool IsOtherPlayer) => PetCare.CanWakeTalent(BabyID, IsOtherPlayer);

    public bool BabyCanTalentUp2(int BabyID, bool IsOtherPlayer) => PetCare.CanWakeSecondTalent(BabyID, IsOtherPlayer);

    public bool IsBabyCanWakeUp(int BabyID, bool IsOtherPlayer) => PetCare.CanAwake(BabyID, IsOtherPlayer);

    public bool HaveBabyCanTalentUp() => PetCare.CanWakeAnyTalent();

    public bool HaveBabyWakeUp() => PetCare.CanAwakeAny();

    public bool IsPetJiBanOpen() => PetCare.AreBondsOpen();

    public bool IsPetJiBanHaveRed(int pet) => PetCare.CanClaimBond(pet);

    public bool IsHavePetHunJiRed() => PetCare.CanUnlockSoulSkill();

    public int GetBabySoul_TalentUpChance() => PetCare.LessonChanceBonus();

    public int GetBabySoul_GodsPlaceFree() => PetCare.FreeDreamsLeft();

    public int GetBabySoul_MythEquipForge() => PetCare.FreeMythRecastsLeft();

    public int GetBabySoul_SuitEquipForge() => PetCare.FreeSuitRecastsLeft();

    public bool IsChongWuBaoKuShow() => PetCare.IsBasketOpen();

    public int GetBabyWishCount() => PetCare.DrawCount();

    public bool IsHaveBabyBoxFree() => PetCare.HasFreeDraw();

    public int BabyBoxFreeLeftTime() => PetCare.SecondsToFreeDraw();

    public double GetBabyDPS(int level, int star, Character_Baby row) => PetCare.AttackOf(level, star, row);

    public void AddBabySoulAttackAttributes(List<string> texts) => PetCare.AddSoulAttack(texts);

    public string GetBabySoul_Attributes(string prefix, DBCKeyValue[]? entries, int level) => PetCare.SoulAttribute(prefix, entries, level);

    public bool IsShowIpadVideo() => Videos.AreShown();

    /// <summary>
    /// True means that the limit is reached, not that a video may be watched.
    /// </summary>
    public bool ViewVideoZhouMuLimit(int VideoID) => Videos.IsReached(VideoID);

    public int GetVideoCDNum(int VideoID) => Videos.SecondsUntilNext(VideoID);

    public void LoadViewVideo(int VideoID) => Videos.Load(VideoID);

    public string GetVideoSkipTipsText() => Videos.SkipText();

    public Dictionary<int, SmithProcessData> ForgeDataList => Furnaces.ByPlace;

    public List<SmithInfo> allFormulaList => Furnaces.AllRecipes;

    public List<SmithInfo> mFormulaList => Furnaces.OwnRecipes;

    /// <summary>
    /// Built anew at each read, so keep it in a local when looking up many recipes; changes to it
    /// do not reach Furnaces. The UIDs must differ, since ToDictionary throws on a repeated key.
    /// </summary>
    public Dictionary<long, SmithInfo> allFormulaDict => allFormulaList.ToDictionary(static recipe => recipe.UID);

    /// <summary>
    /// Follows the same rules as allFormulaDict, over the player's own recipes.
    /// </summary>
    public Dictionary<long, SmithInfo> mFormulaDict => mFormulaList.ToDictionary(static recipe => recipe.UID);

    public void InitForgeInfo(CustomArray<SmithProcessData> list) => Furnaces.Init(list);

    /// <summary>
    /// Takes the recipes as two sequences and leaves joining them to Furnaces. A UID that ends up
    /// twice in AllRecipes makes allFormulaDict throw.
    /// </summary>
    public void InitAllFormulaList(IEnumerable<SmithInfo> first, IEnumerable<SmithInfo> second) => Furnaces.SetAllRecipes(first, second);

    public void InitMyFormulaList(IEnumerable<SmithInfo> own) => Furnaces.SetOwnRecipes(own);

    public List<RewardData> GetForgeNeedMat(int furnace) => Furnaces.MaterialsFor(furnace);

    public List<RewardData> GetSmithStageUpMat(int furnace, int level) => Furnaces.PriceOf(furnace, level);

    public void RefreshForgeInfo(SmithProcessData data, int index) => Furnaces.SetFurnace(data, index);

    public bool IsForgeCanGet() => Furnaces.IsDone();

    public bool IcCanForge() => Furnaces.CanWork();

    /// <summary>
    /// Holds no copy: reads and writes go to Chests. InitLotteryTime1 takes another way, through
    /// SetSmallDrawTime, so the two need not act alike.
    /// </summary>
    public int LotteryType1FreeTime { get => Chests.SmallDrawTime; set => Chests.SmallDrawTime = value; }

    public int LotteryType2FreeTime { get => Chests.GreatDrawTime; set => Chests.GreatDrawTime = value; }

    public void InitLotteryTime1(int time) => Chests.SetSmallDrawTime(time);

    public void InitLotteryTime2(int time) => Chests.SetGreatDrawTime(time);

    public void InitSpecialShopData() => Chests.FillStall();

    public RandShopInfo GetSpecialShopBox() => Chests.CurrentGoods();

    public void RefreshRandShop(int shop, bool free) => Chests.AskForGoods(shop, free);

    /// <summary>
    /// Tells when the last free draw was, while GetNextPrayTime tells how many seconds remain until
    /// the next.
    /// </summary>
    public int GetLotteryTimeByType(int type) => Chests.LastFreeDrawTime(type);

    public bool IshaveFreeCount(int type) => Chests.HasFreeDraw(type);

    public int GetNextPrayTime(int type) => Chests.SecondsToFreeDraw(type);

    public bool IsWingCanUnLock(int WingID) => Wardrobe.CanGetWing(WingID);

    public bool HaveCanUnLockWing() => Wardrobe.CanGetAnyWing();

    public bool IsYiChuCanUnLock(int YiChuID) => Wardrobe.CanGetClothes(YiChuID);

    public bool HaveCanUnLockYiChu() => Wardrobe.CanGetAnyClothes();

    public bool IsNeedSelectReward(int EquipID) => Wardrobe.IsChoiceChest(EquipID);

    public bool ItemCanKeepBuy(int ItemID) => Wardrobe.NeedsItem(ItemID);

    public bool HaveFashionRed() => Wardrobe.HasOutfitNews();

    public bool InitFashionLevelUpRed(Dictionary<int, List<RewardData>> costs, int level, int playerLevel) =>
        Wardrobe.CanRaise(costs, level, playerLevel);

    /// <summary>
    /// Only the costs decide; the fashion id is not passed on, so two outfits with equal costs get
    /// the same answer.
    /// </summary>
    public bool InitFashionQualityUpRed(Dictionary<int, List<RewardData>> costs, int fashion) => Wardrobe.CanPromote(costs);

    public ArtizanEquipData GetArtizanData(int id) => Workshop.Find(id);

    public ArtizanSlotData GetArtizanSlotData(int slot) => Workshop.SlotAt(slot);

    public int NowCollectNum() => Workshop.CollectedCount();

    public bool HaveArtizanHandbookRed() => Workshop.HasHandbookGift();

    public bool IsHaveArtizanBuildRed() => Workshop.HasNews();

    public bool IsHaveElderEquipRed(int tab) => Workshop.HasNewPage(tab);

    public NewFunction? GetNewFunItem(int id) => FirstSteps.Feature(id);

    public NewFunction? GetItemByType(int type) => FirstSteps.FeatureOf(type);

    public int GetNewFunOpenLevel() => FirstSteps.FirstFeatureLevel();

    public bool NewFunCanOpen() => FirstSteps.IsNextFeatureReached();

    public bool HaveBabayGuide() => FirstSteps.HasFirstPet();

    public uint GetLocalTime() => FirstSteps.LoginTime();

    public void SetLoginTime() => FirstSteps.RememberLogin();

    public bool GetNoFirstCharge() => FirstSteps.HasNeverPaid();

    public void TryGuideFirstCharge() => FirstSteps.OfferFirstPurchase();

    /// <summary>
    /// Takes only a type and no god, so the choice is made in OfferedSkills; GetSkillChooseGod
    /// reads it back by the same type.
    /// </summary>
    public void SetSkillChooseGod(int type) => OfferedSkills.AddGod(type);

    public int GetSkillChooseGod(int type) => OfferedSkills.GodOf(type);

    public void CleanSkillChooseGod() => OfferedSkills.ForgetGods();

    /// <summary>
    /// A skill is kept under its type and index together, and GetSkillChoose needs the same pair.
    /// CleanSkillChoose forgets skills and CleanSkillChooseGod forgets gods, so a full reset takes
    /// both calls.
    /// </summary>
    public void SetSkillChoose(int type, int index, int skill) => OfferedSkills.KeepSkill(type, index, skill);

    public int GetSkillChoose(int type, int index) => OfferedSkills.SkillAt(type, index);

    public void CleanSkillChoose() => OfferedSkills.ForgetSkills();

    public static int[] GetPlanStartAndEnd(int Index) => Plans.OutfitSlotRange(Index);

    public static int SetPlanMaskByData(List<int> DataList) => Plans.Pack(DataList);

    /// <summary>
    /// SetPlanMaskByData returns an int but this takes a uint, so a stored mask needs a cast. If
    /// its top bit is set the int is negative, and the cast must be unchecked: -1 becomes
    /// 4,294,967,295.
    /// </summary>
    public static List<int> GetPlanDataByMask(uint Mask) => Plans.Unpack(Mask);

    public bool CanWearBetterEquip() => Upgrades.HasBetterItem();

    /// <summary>
    /// Null is allowed by the signature and passed on, so Upgrades.CanRaiseStar has to answer for a
    /// missing item.
    /// </summary>
    public bool EquipCanStarUp(EquipOne? equipone) => Upgrades.CanRaiseStar(equipone);

    public bool IsHaveCanStarUpEquip() => Upgrades.CanRaiseAnyStar();

    public bool EquipCanWearGem() => Upgrades.CanInsertGem();

    public bool IsGemCanCombine(int type) => Upgrades.CanCombineGems(type);

    public List<int> GetWearColorGemTypeList() => Upgrades.WornGemKinds();

    public bool GetEquipGuide_mustdrop() => Upgrades.NeedsFirstDrop();

    public int GetPunishLevel(RowData? skill_gods, int curPunish) => RunPrices.PunishmentLevel(skill_gods, curPunish);

    public int GetBabySkillCoins(int NeedCoins) => RunPrices.PetSkillPrice(NeedCoins);

    /// <summary>
    /// All six values are ints, so the compiler would not notice two of them swapped; keep their
    /// order the same as in PushCalls.Report.
    /// </summary>
    public void SendTiLiChange(int pushType, int param1, int param2, int param3, int param4, int param5) =>
        Services.PushCalls.Report(pushType, param1, param2, param3, param4, param5);
}
