using ClientLogic.Data;
using Game.Services;
using Game.Ui;
using static Game.Services.GameTexts;
using Arrival = (string Name, long SecondsLeft, int Worth);

namespace Game.Save;

/// <summary>What gets ready or begins by itself within a day, and so gives the player a reason to come back.</summary>
public sealed class Arrivals(LocalSave save)
{
    /// <summary>For what comes sooner the player stays.</summary>
    public const int LeastSeconds = 600;

    private const int MostTold = 3;

    /// <summary>What an arrival is worth to the player, as the qualities of things count it.</summary>
    private const int Small = 2, Good = 3, Great = 4, Greatest = 5;

    /// <summary>Names the best one of each kind, and when it comes, beginning with what is worth most; empty if there is none.</summary>
    public string Sentence
    {
        get
        {
            IEnumerable<Arrival>[] kinds = [Events(), PurchaseGifts(), Works(), Mornings(), Chests()];
            var news = kinds.SelectMany(BestWithinDay).OrderByDescending(static arrival => arrival.Worth).Take(MostTold).ToList();
            return news.Count > 0 ? Text("即将到来：%s1", Amounts.List(news.Select(Describe))) : "";
        }
    }

    private static IEnumerable<Arrival> BestWithinDay(IEnumerable<Arrival> kind) => kind
        .Where(static arrival => arrival.SecondsLeft is > LeastSeconds and <= TimeAPI.Day)
        .OrderByDescending(static arrival => arrival.Worth)
        .ThenByDescending(static arrival => arrival.SecondsLeft)
        .Take(1);

    /// <summary>The buildings and the furnaces at work.</summary>
    private IEnumerable<Arrival> Works()
    {
        var now = TimeAPI.GetTime();
        foreach (var house in save.RunData.BuildList.AsSpan().ToArray())
            if (house.LevelUpTime > now)
                yield return (NameOf(house), house.LevelUpTime - now, Good);
        foreach (var furnace in save.Furnaces.OpenFurnaces)
            if (furnace.UID > 0)
                yield return (Text("新装备"), furnace.CreateTime + (long)furnace.Duration - now, Great);
    }

    /// <summary>The season and the defence on whose eve the player is.</summary>
    private IEnumerable<Arrival> Events()
    {
        if (save.Badges.ShowsSeasons && save.Village.Has(Building.SeasonSquare))
            foreach (var season in SeasonEdition.All)
                yield return (Text($"赛季{season.Letter}名称"), save.Events.SecondsLeft((ushort)season.Preparation), Greatest);
        if (save.Village.Has(Building.Lookout) && DefenceEdition.Now is { IsOpen: false } defence)
            yield return (Text("冒险模式名称_8"), save.Events.SecondsLeft((ushort)defence.Eve), Greatest);
    }

    private IEnumerable<Arrival> PurchaseGifts() => BestOf(save.Packs.TomorrowsFirstPurchaseGift(), TimeAPI.SecondsUntilMidnight());

    /// <summary>What the next day brings to who has taken that of today: a gift in the first week, and a note of the god's melody.</summary>
    private IEnumerable<Arrival> Mornings()
    {
        var untilMorning = TimeAPI.SecondsUntilMidnight();
        if (!save.Badges.HasFirstMorning() && save.Events.SecondsLeft(GameEvent.FirstMornings) > untilMorning)
        {
            var nextDay = save.base_lg.GetPlayerDBSignData().GetNextSevenThiry() + 1;
            foreach (var gift in BestOf(LocalModelManager.Instance.Sign.GetBeanById(nextDay)?.SignReward.Rewards() ?? [], untilMorning))
                yield return gift;
        }

        if (save.Village.Has(Building.MusicTemple) && save.Music.HasStoryTomorrow)
            yield return (Text("新音符"), untilMorning, Small);
    }

    private IEnumerable<Arrival> Chests() =>
    [
        (Text("商店_宝箱0"), save.Chests.SecondsToFreeDraw((int)LocalSave.TimeBoxType.BoxChoose_DiamondNormal), Small),
        (Text("商店_宝箱1"), save.Chests.SecondsToFreeDraw((int)LocalSave.TimeBoxType.BoxChoose_DiamondLarge), Great),
    ];

    /// <summary>The best thing among some gifts; none when there are only currencies.</summary>
    private static IEnumerable<Arrival> BestOf(List<LocalSave.RewardData> gifts, long secondsLeft) => gifts
        .Where(static gift => gift.type != (int)PropType.eCurrency)
        .Select(gift => (gift.NameOf(), secondsLeft, WorthOf(gift)))
        .OrderByDescending(static gift => gift.Item3)
        .Take(1);

    /// <summary>A footprint only brings a pet a little nearer, whatever its quality.</summary>
    private static int WorthOf(LocalSave.RewardData gift)
    {
        const int PetThings = 3;
        var row = LocalModelManager.Instance.Equip_equip.GetBeanById(gift.id);
        return row?.PropType == PetThings ? Good : row?.Quality ?? Small;
    }

    private static string Describe(Arrival arrival)
    {
        const char noBreakSpace = '\u00A0'; // no line ends within a time
        var time = Amounts.TimeLeft(arrival.SecondsLeft, isShort: true).Replace(' ', noBreakSpace);
        return Text("%s1还需%s2", arrival.Name, time);
    }

    private static string NameOf(BuildListInfo house)
    {
        var name = Text($"Tribe_{house.BuildType}");
        return house.Level > 0 ? $"{name} {Text("%s1级", house.Level + 1)}" : name;
    }
}
