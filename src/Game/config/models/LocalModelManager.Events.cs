/*
 * Gives typed access to the event tables through properties that each make a LocalModel on first
 * use and keep it, so that later calls get the same object. Making a model only registers its
 * Reload with the manager under the table's name; the rows are read at the first query, such as
 * GetBeanById or Count. InitializeAll queues none of these models, so that first query has to wait
 * for the reading. Tables that share a row class are told apart by the name passed to the
 * constructor.
 */
namespace TableTool;

/// <summary>The tables of quests, seasons, festivals and other events.</summary>
public sealed partial class LocalModelManager
{
    public LocalModel<Quest, int> Quest => field ??= new(this);
    public LocalModel<QuestReward, int> QuestReward => field ??= new(this);
    public LocalModel<QuestMoney, int> QuestMoney => field ??= new(this);
    public LocalModel<EventQuest, int> QuestActivity => field ??= new(this);
    /// <summary>
    /// The name keeps this model apart from QuestActivity. Without it both would read the table
    /// that EventQuest gives as its own, and since RegisterConfig keeps one reload for each name,
    /// only the model made later would be read again after a change.
    /// </summary>
    public LocalModel<EventQuest, int> QuestActivity2 => field ??= new(this, "QuestActivity2");
    public LocalModel<EventQuest, int> QuestFestival => field ??= new(this, "QuestFestival");
    public LocalModel<EventQuest, int> QuestFestival2 => field ??= new(this, "QuestFestival2");
    public LocalModel<EventQuest, int> QuestSmallFestival => field ??= new(this, "QuestSmallFestival");
    public LocalModel<EventQuest, int> QuestConsume => field ??= new(this, "QuestConsume");
    public LocalModel<EventQuest, int> PassportQuest => field ??= new(this, "PassportQuest");
    public LocalModel<EventQuest, int> SmallFestivalPassportQuest => field ??= new(this, "SmallFestivalPassportQuest");
    public LocalModel<Achieve, int> Achieve => field ??= new(this);

    public LocalModel<PassLevel, int> Passport => field ??= new(this);
    public LocalModel<PassLevel, int> Passport2 => field ??= new(this, "Passport2");
    public LocalModel<PassLevel, int> PassportFood => field ??= new(this, "PassportFood");
    public LocalModel<PassLevel, int> SmallFestivalPassport => field ??= new(this, "SmallFestivalPassport");
    /// <summary>
    /// The store looks the table up by exactly this text, so it must match the table's name letter
    /// for letter. When GetTable returns null, the model simply has no rows and Count is 0.
    /// </summary>
    public LocalModel<PassLevel, int> DyinglPassport => field ??= new(this, "DyinglPassport");

    public LocalModel<Season, int> Season => field ??= new(this);
    public LocalModel<SeasonAddition, int> SeasonAddition => field ??= new(this);
    public LocalModel<SeasonAddition, int> SeasonAddition2 => field ??= new(this, "SeasonAddition2");
    public LocalModel<SaiJiExtraSkill, int> SaiJiExtraSkill => field ??= new(this);
    public LocalModel<SaiJiZhanJiList, int> SaiJiZhanJiList => field ??= new(this);

    public LocalModel<Carnival, int> Carnival => field ??= new(this);
    public LocalModel<EventCalendar, int> EventCalendar => field ??= new(this);
    public LocalModel<FestivalScore, int> FestivalScore => field ??= new(this);
    public LocalModel<FestivalShop, int> FestivalShop => field ??= new(this);
    public LocalModel<FestivalCurrency, int> FestivalCurrency => field ??= new(this);
    public LocalModel<FestivalLottery, int> FestivalLottery => field ??= new(this);
    public LocalModel<CollectPearl, int> CollectPearl => field ??= new(this);
    public LocalModel<Fish, int> Fish => field ??= new(this);
    public LocalModel<Feedback, int> Feedback => field ??= new(this);
    public LocalModel<Fund, int> Fund => field ??= new(this);
    public LocalModel<Sign, int> Sign => field ??= new(this);
    public LocalModel<KaiFuRewardBox, int> KaiFuRewardBox => field ??= new(this);
    public LocalModel<WelfareSort, int> WelfareSort => field ??= new(this);

    public LocalModel<AccMoney, int> AccMoney => field ??= new(this);
    public LocalModel<AccMoney, int> AccMoney2 => field ??= new(this, "AccMoney2");
    public LocalModel<AccMoney, int> AccMoneyNew => field ??= new(this, "AccMoneyNew");
    public LocalModel<AccMoney, int> AccMoneyNew2 => field ??= new(this, "AccMoneyNew2");
    /// <summary>
    /// A reload of "ContAccMoneySmall" also makes ReloadConfig send Reload_DiscountGift_OnCall with
    /// the table's name. The names ending in 2 to 5 are not in that check, so reloading them only
    /// drops the rows that were read.
    /// </summary>
    public LocalModel<ContAccMoneySmall, int> ContAccMoneySmall => field ??= new(this);
    public LocalModel<ContAccMoneySmall, int> ContAccMoneySmall2 => field ??= new(this, "ContAccMoneySmall2");
    public LocalModel<ContAccMoneySmall, int> ContAccMoneySmall3 => field ??= new(this, "ContAccMoneySmall3");
    public LocalModel<ContAccMoneySmall, int> ContAccMoneySmall4 => field ??= new(this, "ContAccMoneySmall4");
    public LocalModel<ContAccMoneySmall, int> ContAccMoneySmall5 => field ??= new(this, "ContAccMoneySmall5");

    public LocalModel<Rank_3, int> Rank_3 => field ??= new(this);
    public LocalModel<Rank_reword, int> Rank_reword => field ??= new(this);
}
