/*
 * Makes and keeps the manager's table models: a property builds its model on first use, and
 * GetStageLevelChapter does the same for chapters, with a dictionary in place of a field. Each
 * model is given this manager, through which it reaches the store and the other models. A plain
 * LocalModel serves where lookups by key and in order are enough; other tables have a model class
 * of their own. LocalModel's constructor reads no rows: InitializeAll queues some of the models,
 * TryReadNext reads those one at a time, and other tables are read when they are first queried.
 */
namespace TableTool;

/// <summary>One property for each table, which makes the model when it is first asked for.</summary>
public sealed partial class LocalModelManager
{
    /// <summary>Chapters with a table of their own: those of the story, and those of the other modes.</summary>
    private static readonly IEnumerable<int> chapterIds =
    [
        .. Enumerable.Range(0, 41), 20001, 20002, 13001, .. Enumerable.Range(11001, 40), .. Enumerable.Range(12001, 40),
        .. Enumerable.Range(14000, 22), .. Enumerable.Range(15000, 22),
    ];

    /// <summary>
    /// The chapter models made so far, by chapter number. Chapter 1 is not kept here, because
    /// GetStageLevelChapter answers it from Stage_Level_chapter1, and a number without a table is
    /// not stored either.
    /// </summary>
    private readonly Dictionary<int, Stage_Level_chapterBaseModel> chapters = [];

    // Numbers and names
    public Config_configModel Config_config => field ??= new(this);
    public Currency_InfoModel Currency_Info => field ??= new(this);
    public CurrencySymbolModel CurrencySymbol => field ??= new(this);

    // Equipment and things
    public Equip_equipModel Equip_equip => field ??= new(this);
    public EquipAttr_FightModel EquipAttr_Fight => field ??= new(this);
    public EquipStarUpModel EquipStarUp => field ??= new(this);
    public Equip_LevelUpModel Equip_LevelUp => field ??= new(this);
    public Equip_UpgradeModel Equip_Upgrade => field ??= new(this);
    public LocalModel<Equip_equipSlot, int> Equip_equipSlot => field ??= new(this);
    public LocalModel<Equip_equipSult, int> Equip_equipSult => field ??= new(this);
    /// <summary>
    /// Uses the row class of Equip_LevelUp for another table, so the name has to be passed;
    /// otherwise the model would read the table that the row class gives. As a plain LocalModel it
    /// has only the common queries, not those of Equip_LevelUpModel.
    /// </summary>
    public LocalModel<Equip_LevelUp, int> Equip_suit => field ??= new(this, "Equip_suit");
    public Fashion_fashionModel Fashion_fashion => field ??= new(this);
    public Gem_gemModel Gem_gem => field ??= new(this);
    public ItemCompoundModel ItemCompound => field ??= new(this);
    public LocalModel<Artizan, int> Artizan => field ??= new(this);
    public LocalModel<ArtizanGodSkill, int> ArtizanGodSkill => field ??= new(this);
    public LocalModel<ArtizanHandbook, int> ArtizanHandbook => field ??= new(this);
    public LocalModel<ArtizanLevel, int> ArtizanLevel => field ??= new(this);
    public LocalModel<ElderEquipAttribute, int> ElderEquipAttribute => field ??= new(this);
    /// <summary>
    /// The property's name plays no part in finding the table: with no name passed, it comes from
    /// FurnaceRecipe's static Table. Renaming the property therefore leaves the data as it is.
    /// </summary>
    public LocalModel<FurnaceRecipe, int> Formula => field ??= new(this);
    public LocalModel<EquipSkillTable, int> EquipSkillTable => field ??= new(this);
    public LocalModel<Garment, int> Wardrobe => field ??= new(this);
    /// <summary>
    /// Shares the row class Garment with Wardrobe, which takes the class's own table. A new column
    /// in Garment concerns both tables.
    /// </summary>
    public LocalModel<Garment, int> Wing => field ??= new(this, "Wing");
    public LocalModel<Head, int> Head => field ??= new(this);

    // Fighters
    public Character_CharModel Character_Char => field ??= new(this);
    public Character_LevelModel Character_Level => field ??= new(this);
    public Character_BabyModel Character_Baby => field ??= new(this);
    public LocalModel<Character_BabyWake, int> Character_BabyWake => field ??= new(this);
    public LocalModel<SummonedBody, int> PartBody => field ??= new(this);
    /// <summary>
    /// A reload of "Monster_Difficulty" reaches beyond this model: ReloadConfig then runs
    /// Stage_Level_chapter1.Init again with its present IsElite and forceInit, so that the first
    /// chapter follows the changed numbers.
    /// </summary>
    public Monster_DifficultyModel Monster_Difficulty => field ??= new(this);
    public Soldier_soldierModel Soldier_soldier => field ??= new(this);
    public Weapon_weaponModel Weapon_weapon => field ??= new(this);
    public LocalModel<Bullet_bullet, int> Bullet => field ??= new(this);
    public Buff_aloneModel Buff_alone => field ??= new(this);
    public LocalModel<PlaceToOpen, int> BabySlot => field ??= new(this);
    public LocalModel<PlaceToOpen, int> FashionSlot => field ??= new(this, "FashionSlot");
    public LocalModel<BabySoul, int> BabySoul => field ??= new(this);
    public LocalModel<BabyAchieve, int> BabyAchieve => field ??= new(this);
    public LocalModel<Character_BabyShop, int> Character_BabyShop => field ??= new(this);
    public LocalModel<CharBabyAttr, int> CharBabyAttr => field ??= new(this);

    // Skills and gods
    public Skill_skillModel Skill_skill => field ??= new(this);
    public Skill_slotinModel Skill_slotin => field ??= new(this);
    public LocalModel<Skill_slotfirst, int> Skill_slotfirst => field ??= new(this);
    /// <summary>
    /// Unlike Skill_skill, Skill_slotin and Skill_slotout, this model is not queued by
    /// InitializeAll, so its rows are read at the first query.
    /// </summary>
    public LocalModel<Exp_exp, int> Exp_exp => field ??= new(this);
    public Skill_slotoutModel Skill_slotout => field ??= new(this);
    public God_MusicModel God_Music => field ??= new(this);
    public God_SpringModel God_Spring => field ??= new(this);
    public God_WishModel God_Wish => field ??= new(this);
    public LocalModel<Gods_Punish, int> Gods_Punish => field ??= new(this);
    public Gods_PunishRewardModel Gods_PunishReward => field ??= new(this);
    public LocalModel<God_MusicStories, int> God_MusicStories => field ??= new(this);
    public LocalModel<God_MusicFinalReward, int> God_MusicFinalReward => field ??= new(this);
    public LocalModel<Skill_gods, int> Skill_gods => field ??= new(this);

    // Stages
    public Stage_Level_stagechapterModel Stage_Level_stagechapter => field ??= new(this);
    public LocalModel<EndlessAddTime, int> EndlessAddTime => field ??= new(this);
    public Stage_Level_activityModel Stage_Level_activity => field ??= new(this);
    public Stage_Level_activitylevelModel Stage_Level_activitylevel => field ??= new(this);
    public Level_mainModel Level_main => field ??= new(this);
    public Level_mapModel Level_map => field ??= new(this);
    public Level_monsterModel Level_monster => field ??= new(this);
    public Level_monsterMainModel Level_monsterMain => field ??= new(this);
    public RoomConfigModel RoomConfig => field ??= new(this);
    public LocalModel<Room_room, int> Room_room => field ??= new(this);
    public Goods_goodsModel Goods_goods => field ??= new(this);
    /// <summary>
    /// Keyed by text, where the other plain models here have int keys. A row whose key is null
    /// stays in GetAllBeans but is left out of the lookup by key and of the key list, with a
    /// warning in the log. GetBeanById must not be given null, because a dictionary lookup with a
    /// null key throws.
    /// </summary>
    public LocalModel<Goods_water, string> Goods_water => field ??= new(this);
    public LocalModel<Preload_load, int> Preload_load => field ??= new(this);
    public Goods_foodModel Goods_food => field ??= new(this);
    public Beat_beatModel Beat_beat => field ??= new(this);
    public LocalModel<HellTreasure, int> HellTreasure => field ??= new(this);
    public LocalModel<ChaseAndRun, int> ChaseAndRun => field ??= new(this);
    public LocalModel<Collection, int> Collection => field ??= new(this);

    // Rewards and shops
    public Drop_DropModel Drop_Drop => field ??= new(this);
    public LocalModel<Drop_FakeDrop, int> Drop_FakeDrop => field ??= new(this);
    public Drop_GoldModel Drop_Gold => field ??= new(this);
    public DropRewardShowModel DropRewardShow => field ??= new(this);
    public Box_ChapterBoxModel Box_ChapterBox => field ??= new(this);
    public Box_SilverBoxModel Box_SilverBox => field ??= new(this);
    public Box_SilverNormalBoxModel Box_SilverNormalBox => field ??= new(this);
    public Smith_smithModel Smith_smith => field ??= new(this);
    public Charge_FirstModel Charge_First => field ??= new(this);
    public Shop_ShopModel Shop_Shop => field ??= new(this);
    public Shop_MysticShopModel Shop_MysticShop => field ??= new(this);
    public LocalModel<Shop_MysticShopShow, int> Shop_MysticShopShow => field ??= new(this);
    /// <summary>
    /// After a reload of "PayGift", ReloadConfig sends Reload_DiscountGift_OnCall with the table's
    /// name, so that listeners can fetch the rows again. "PreciseGift" is treated in the same way.
    /// </summary>
    public PayGiftModel PayGift => field ??= new(this);
    public LocalModel<Box_Activity, int> Box_Activity => field ??= new(this);
    public LocalModel<Treasure, int> Treasure => field ??= new(this);
    public LocalModel<DropRewardChance, int> DropRewardChance => field ??= new(this);
    public LocalModel<BabyBoxDropChance, int> BabyBoxDropChance => field ??= new(this);
    public LocalModel<LotteryBabyBox, int> LotteryBabyBox => field ??= new(this);
    public LocalModel<LotteryFishBox, int> LotteryFishBox => field ??= new(this);
    public LocalModel<WeeksLotteryBox, int> WeeksLotteryBox => field ??= new(this);
    public LocalModel<Drop_harvest, int> Drop_harvest => field ??= new(this);
    public LocalModel<PreciseGift, int> PreciseGift => field ??= new(this);
    public LocalModel<LimitNewGiftTable, int> LimitNewGiftTable => field ??= new(this);
    public LocalModel<WeeksDieGift, int> WeeksDieGift => field ??= new(this);
    public LocalModel<CustomCard, int> CustomCard => field ??= new(this);
    public LocalModel<DayDiscountItemKey, int> DayDiscountItemKey => field ??= new(this);
    public LocalModel<CardPrivilege, int> CardPrivilege => field ??= new(this);
    public LocalModel<ViewVideo, int> ViewVideo => field ??= new(this);
    public LocalModel<RandShop, int> RandShop => field ??= new(this);
    /// <summary>
    /// A different table from Shop_Shop, despite the similar name. IsShared lists "Shop_Shop" but
    /// neither "Shop" nor "Shop_Gold", which decides the PathType of a model with that table name.
    /// </summary>
    public LocalModel<Shop, int> Shop => field ??= new(this);
    public LocalModel<Shop_Gold, int> Shop_Gold => field ??= new(this);

    // Tribe, events, what is shown and heard
    public BuildListModel BuildList => field ??= new(this);
    public BuildSpeedUpModel BuildSpeedUp_Model => field ??= new(this);
    public Achieve_AchieveModel Achieve_Achieve => field ??= new(this);
    public CarnivalWeeksModel CarnivalWeeks => field ??= new(this);
    public CarnivalGameRewardModel CarnivalGameReward => field ??= new(this);
    public NewFunctionModel NewFunction_Model => field ??= new(this);
    public Sound_soundModel Sound_sound => field ??= new(this);
    public Fx_fxModel Fx_fx => field ??= new(this);
    public Curve_curveModel Curve_curve => field ??= new(this);
    public RoleAnimationModel Role_Animation => field ??= new(this);
    public LocalModel<UIRes, int> UIRes => field ??= new(this);
    public RoleInfo_AttrModel RoleInfo_Attr => field ??= new(this);
    public PanelDestroyTimeModel PanelDestroyTime => field ??= new(this);
    /// <summary>
    /// Here nameof makes the property's name the table's name, so renaming the property would make
    /// the model look for another table. The name is needed because Room_eventgameturn has the same
    /// row class, GivenSkill, and both would otherwise read one table.
    /// </summary>
    public LocalModel<GivenSkill, int> Room_eventangelskill => field ??= new(this, nameof(Room_eventangelskill));
    public LocalModel<GivenSkill, int> Room_eventgameturn => field ??= new(this, nameof(Room_eventgameturn));
    public LocalModel<Room_eventdemontext2skill, int> Room_eventdemontext2skill => field ??= new(this);
    public LocalModel<Room_eventdemontext2lose, int> Room_eventdemontext2lose => field ??= new(this);
    public LocalModel<Shop_ReadyShop, int> Shop_ReadyShop => field ??= new(this);
    public LocalModel<Shop_item, int> Shop_item => field ??= new(this);
    public LocalModel<GuardTribeLogistics, int> GuardTribeLogistics => field ??= new(this);
    public LocalModel<GuardTribeRenownLevel, int> GuardTribeRenownLevel => field ??= new(this);

    /// <summary>The first chapter, which also has the rooms of the player's week.</summary>
    public Stage_Level_chapter1Model Stage_Level_chapter1 => field ??= new(this);

    /// <summary>The rooms of a chapter; null when there is no such chapter.</summary>
    public Stage_Level_chapterBaseModel? GetStageLevelChapter(int chapter)
    {
        // Has to come first, because 1 is also in chapterIds, within 0 to 40. The steps below
        // would make a second model of the base class, apart from the one that InitializeAll and
        // ReloadConfig prepare with Init.
        if (chapter == 1)
            return Stage_Level_chapter1;
        // Looks for a kept model first, so chapterIds is searched only for a chapter that has no
        // model yet. The second number of each range there is a length, not an end: 14021 (14000 +
        // 22 - 1) still gets a model, 14022 gets none. The new model is stored as it is made, so
        // later calls return the same object.
        if (!chapters.TryGetValue(chapter, out var model) && chapterIds.Contains(chapter))
            model = chapters[chapter] = new(this, chapter);
        // Still null when no model was kept and the number is not in chapterIds, as with 41 or
        // 11000, so callers have to check the result.
        return model;
    }
}
