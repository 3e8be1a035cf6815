using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Engine;
using Game.Battle;
using Game.Save;
using LocalServer;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Benchmarks;

/// <summary>
/// Lives a player's days by asking the real server for all that a player can do there. Only the fights need not be fought: without a
/// fighter, whether a room is won depends on how strong the hero is.
/// </summary>
internal sealed class MonthPlayer : IDisposable
{
    private const string Name = "Acorn";
    private const int Currencies = 64;

    /// <summary>The power with which a beginner wins chapter 1 every other time, and how sharply that changes. Both from some 150 fights by bot.</summary>
    private const double Even = 480, Sharpness = 8;

    /// <summary>The last room counts for so many others.</summary>
    private const int Boss = 4;

    private const int Rooms = 10;

    private const int Places = 8, MostStars = 5, Bag = (int)ITEM_BOX_TYPE.IB_BAG, Worn = (int)ITEM_BOX_TYPE.IB_EQUIP;
    private const int Ground = 5, Altar = 7, Forge = 8;
    private const int Shop = 1, KeyOffer = 301, VillageClothes = 1;
    private const int RunTime = 240; // seconds
    private const int Story = (int)STATION_TYPE.NORMAL, HeroRoad = (int)STATION_TYPE.ELITE, HeroRoadLevel = 11;
    private const double Harder = 1.3;

    private readonly Clock clock = new();
    private readonly GameServer server;
    private readonly RandomSource chance = new();
    private readonly Dictionary<(int Mode, int Stage, int Room), int> scenes;
    private readonly long[] earned = new long[Currencies];
    private readonly MonthFighter? fighter;
    private Session session = null!;
    private bool isRefused;
    private (long Attack, long Life, double Power)? strength;

    public MonthPlayer(int seed, MonthFighter? fighter)
    {
        this.fighter = fighter;
        server = new(ServerOptions.OfThisGame() with { Clock = clock, Seed = (ulong)seed });
        chance.Seed((ulong)seed);
        scenes = server.Rules.Level_main.GetAllBeans().DistinctBy(static row => (row.StationType, row.StageID, row.ChildID)).ToDictionary(static row => (row.StationType, row.StageID, row.ChildID), static row => row.ID);
        Singletons.Get<LogBook>().Written += Hear;
        session = new(server.Packets) { Account = Name };
        Send<PDCreateChar>(PE_CREATE_CHAR_CS, static wish => wish.CharName.SetString(Name));
        Enter();
    }

    public Character Me => session.Character!;

    /// <summary>What each currency was earned by and spent for since the last look: amount by what was done.</summary>
    public Dictionary<(int Currency, string What), long> Flow { get; } = [];

    /// <summary>What has grown today.</summary>
    public HashSet<string> Improved { get; } = [];

    /// <summary>What he has earned of a currency since the last question.</summary>
    public long TakeEarned(int currency)
    {
        var amount = earned[currency];
        earned[currency] = 0;
        return amount;
    }

    public int Won { get; private set; }

    public int Lost { get; private set; }

    public int Chapter => Me.Run.GetWeeksInfo(0, Me.Run.GetMaxWeeks(0)).CurStage;

    /// <summary>Attack and life, and how strong he is with all that helps him hit and be hit less.</summary>
    public (long Attack, long Life, double Power) Strength
    {
        get
        {
            if (strength is { } known)
                return known;
            var seen = LocalSave.Instance.item_lg.OtherPlayer;
            seen.Level = (ushort)Me.Progress.Level;
            seen.EquipBox.CopyFrom(Me.Equipment);
            seen.RunData.CopyFrom(Me.Run);
            seen.RunData.BuildList.CopyFrom(Me.Buildings.List);
            var sheet = GameLogic.OtherPlayerAttributeShow(is_ui: false).attribute;
            var (attack, life) = (sheet.GetAttrValueInt("Attack"), sheet.GetAttrValueInt("HPMax"));
            var hits = attack * (1 + sheet.AttackSpeed.ValueLong / 10000.0) * (1 + sheet.CritRate.Value * (sheet.CritValue.Value - 1));
            var stands = life / (1 - sheet.MissRate.Value) / (1 - (sheet.BodyHitted.Value + sheet.BulletDef.Value) / 2);
            strength = (attack, life, Math.Sqrt(hits * stands));
            return strength.Value;
        }
    }

    /// <summary>His strength, as a part of that with which he wins every other time.</summary>
    public double ShareOf(int chapter) => Strength.Power / (Even * Math.Pow(ChapterPlayer.Growth, chapter - 1));

    /// <param name="harder">By how much its monsters are stronger than those of the chapter.</param>
    public double ChanceIn(int chapter, double harder = 1) => 1 / (1 + Math.Pow(harder / ShareOf(chapter), Sharpness));

    /// <summary>The next day begins in the morning.</summary>
    public void Sleep()
    {
        StayAway(clock.Now.Date.AddDays(1).AddHours(8));
        Improved.Clear();
    }

    public void Wait(double hours) => StayAway(clock.Now.AddHours(hours));

    /// <summary>Takes all that waits at home, and puts it to use.</summary>
    /// <param name="buys">He also spends diamonds at the pedlar's, and on keys.</param>
    public void Tidy(bool buys)
    {
        Note("letters", () =>
        {
            foreach (var mail in server.Post.ListOf(Me.Id).Where(static mail => !mail.IsTaken).ToList())
                Send<PDMailOperate>(PE_MAIL_OPERATE_CS, wish => (wish.MailID, wish.OperateType) = (mail.MailID, (byte)MAIL_OPERATE_TYPE.MOT_RECEIVE_ITEM));
        });
        Note("sign-in", () => Send<PDCommonCmd>(PE_SEVEN_SIGN_CS));
        Note("hunts", () =>
        {
            Ask(GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD, Ground);
            if (Me.Run.HuntingFreeTimes == 0)
                Ask(GAME_BUILD_LIST_OPTION_BUILD_HUNTING_BUY_REWARD, Ground, 0, 0);
        });
        Note("away", () => Ask(CMD_GET_OFFLINE_REWARD, 0, 0));
        Note("basket", () => Send<PDNpcService>(PE_NPC_SERVICE_CS, static wish => wish.ServiceType = HarvestRules.Service));
        Build();
        Goals();
        Note("chests", OpenChests);
        Note("boxes", OpenBoxes);
        Note("pets", RaisePets);
        Note("talents", Learn);
        Note("forge", Hammer);
        Note("pedlar", () => Buy(buys));
        Dress();
        Note("looks", () =>
        {
            if (Me.Run.FashionBox.UseFashionID < 0)
                Ask(GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION, -1, VillageClothes, 1, -1);
            while (Ask(GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP, -1, VillageClothes))
                Improved.Add("look");
        });
    }

    /// <summary>Plays the chapter that he has reached, or the one that pays him best.</summary>
    /// <returns>False without keys.</returns>
    public bool Run(bool triesNext)
    {
        var front = Math.Min(Chapter, server.LastStage(Story, Me.Run.GetMaxWeeks(Story)));
        var stage = triesNext ? front : Enumerable.Range(1, front).MaxBy(PayOf);
        if (Fight("runs", Story, stage, ChanceIn(stage)) is not { } isWon)
            return false;
        (Won, Lost) = isWon ? (Won + 1, Lost) : (Won, Lost + 1);
        return true;
    }

    /// <summary>What a run brings on the average: who falls has the rooms before.</summary>
    private double PayOf(int chapter)
    {
        var each = Math.Pow(ChanceIn(chapter), 1.0 / (Rooms - 1 + Boss));
        return server.Rules.Stage_Level_stagechapter.GetBeanByChapter(chapter)!.GoldRate * Enumerable.Range(1, Rooms).Sum(room => Math.Pow(each, room == Rooms ? room - 1 + Boss : room));
    }

    /// <summary>Plays what lies beside the chapters, as far as it is open.</summary>
    public void PlayBeside()
    {
        Note("trails", () =>
        {
            // The hardest that his level opens, as often as the day allows.
            foreach (var kind in server.Rules.Stage_Level_activity.GetDifficults())
                if (kind.Activities.FindLast(trail => trail.LevelCondition <= Me.Progress.Level) is { } trail)
                    for (var tries = 0; tries < trail.Number; tries++)
                        for (var layer = 0; layer <= trail.MaxLayer; layer++)
                            Ask(GAME_BEHAVIOR_GET_REWARD_PICKUP, trail.ID, layer, layer == 0 ? 0 : layer == trail.MaxLayer ? 2 : 1);
        });
        Note("dares", () =>
        {
            for (var dare = Stage_Level_activity.BeforeChallenges + 1 + Me.Memory.Challenges; server.Rules.Stage_Level_activity.GetBeanById(dare) is { IsChallenge: true } row && Ask(GAME_BEHAVIOR_GET_REWARD_PICKUP, dare, row.MaxLayer, 0); dare++)
            {
            }
        });
        var road = Math.Max(1, Me.Run.GetWeeksInfo(HeroRoad, Me.Run.GetMaxWeeks(HeroRoad))?.CurStage ?? 1);
        if (Me.Progress.Level >= HeroRoadLevel && ChanceIn(road, Harder) is > 0.3 and var chance)
            Fight("hero road", HeroRoad, road, chance);
    }

    /// <summary>Wears the best, raises what is worn as far as it goes, and takes the rest apart.</summary>
    public void Dress()
    {
        var (bag, worn) = (Me.Bag, Me.Equipment.EquipBoxInfo);
        for (var place = 0; place < Places; place++)
        {
            var best = Things(Bag).Where(thing => Row(thing.Item) is { PropType: 0 } row && row.Position == place).Select(thing => (thing.Slot, Worth: Worth(thing.Item))).DefaultIfEmpty().MaxBy(static thing => thing.Worth);
            if (best.Worth > (worn.GetItem(place) is { } old && old.IsValid() ? Worth(old) : 0))
            {
                Send<PDSwapItem>(PE_ITEM_SWAP_CS, swap => (swap.Source, swap.Target) = (new(Bag, (uint)best.Slot), new(Worn, (uint)place)));
                Improved.Add("piece");
            }
        }

        // Once nothing takes a star any more, pieces are worth more to their places than as stardust.
        var isFull = Things(Worn).All(static thing => thing.Item.Star >= MostStars);
        Note("taking apart", () =>
        {
            foreach (var (slot, item) in Things(Bag).Where(thing => Row(thing.Item)?.PropType == 0).ToList())
                if (isFull && Ask(CMD_EQUIP_SLOT_UP_STAR, Row(item)!.Position, Bag, slot))
                    Improved.Add("place's star");
                else
                    Ask(CMD_EQUIP_DECOMPOSE, Bag, slot, 1);
        });
        Note("stars", () =>
        {
            foreach (var (slot, item) in Things(Worn).OrderBy(static thing => thing.Item.Star).ToList())
            {
                while (Ask(CMD_EQUIP_STAR_UP, Worn, slot))
                    Improved.Add("star");
                while (Ask(CMD_EQUIP_STAGE_UP, Worn, slot, 1))
                    Improved.Add("stage");
            }
        });
        Note("places", () =>
        {
            // The lowest first, as far as there is material.
            foreach (var place in Enumerable.Range(0, Places).OrderBy(worn.GetLevel))
                while (worn.GetItem(place) is { } item && item.IsValid() && Things(Bag).FirstOrDefault(thing => thing.Item.ItemID == Row(item)!.UpgradeNeed) is { Item: not null } material
                       && Ask(CMD_EQUIP_SLOT_UP_LEVELUP, place, Bag, material.Slot))
                    Improved.Add("place");
        });
    }

    public IEnumerable<int> Qualities => Things(Worn).Select(thing => Row(thing.Item)!.Quality);

    public IEnumerable<int> PlaceLevels => Enumerable.Range(0, Places).Select(Me.Equipment.EquipBoxInfo.GetLevel);

    public int Stars => Things(Worn).Sum(static thing => thing.Item.Star);

    public void Dispose()
    {
        Singletons.Get<LogBook>().Written -= Hear;
        server.Dispose();
    }

    /// <returns>Whether he has won; null when he could not begin.</returns>
    private bool? Fight(string what, int mode, int stage, double odds)
    {
        bool? isWon = null;
        Note(what, () =>
        {
            var run = Me.Run;
            if (server.Rules.CarnivalWeeks.GetAllBeans().Find(row => row.StationType == mode && row.BeginStageIndex <= stage && stage <= row.MaxStage) is { } journey && run.GetCurWeeks(mode) != journey.WeekID)
                Ask(CMD_CARNIVAL_WEEKS_SWITCH, journey.WeekID, mode);
            if (!Ask(GAME_BEHAVIOR_PRE_STAR_GAME, 0, -1, 1, mode, stage))
                return;
            isWon = true;
            var last = mode == Story ? fighter?.Fight(Me, stage) : null;
            for (var room = 0; room <= Rooms && isWon == true; room++)
            {
                isWon = room == 0 || (last is null ? chance.Next() < ulong.MaxValue * Math.Pow(odds, (room == Rooms ? Boss : 1.0) / (Rooms - 1 + Boss)) : room <= last);
                var scene = scenes.GetValueOrDefault((mode, stage, room));
                Ask(GAME_BEHAVIOR_START_GAME, room == 0 ? 1 : 0, scene, 0, 0, 0, 0, room | stage << 16);
                clock.Now = clock.Now.AddSeconds(RunTime / (double)Rooms);
                Ask(GAME_BEHAVIOR_END_GAME, isWon == true ? 1L << 32 : 0, room);
            }

            if (isWon == true && run.GetCurWeeksInfo(mode).CurStage == stage)
                Ask(CMD_REPORT_STAGE_SUCCESS, stage + 1, mode);
            Ask(GAME_BEHAVIOR_END_GAME_FINAL);
        });
        return isWon;
    }

    private void StayAway(DateTime until)
    {
        server.Leave(session);
        clock.Now = until;
        session = new(server.Packets) { Account = Name };
        Enter();
    }

    private void Enter() => Send<PDCharLogin>(PE_CHAR_LOGIN_CS, wish => wish.CharGUID = server.Characters.ListOf(Name).Chars[0].CharGUID);

    private void Hear(LogLevel level, string text)
    {
        isRefused |= text.Contains("Refused", StringComparison.Ordinal);
        if (level >= LogLevel.Error)
            Console.WriteLine(text);
    }

    private void Build()
    {
        Note("buildings", () =>
        {
            foreach (var building in Me.Buildings.List.AsSpan().ToArray())
            {
                if (building.Level > 0 && building.BuildType != Ground)
                    Ask(GAME_BUILD_LIST_OPTION_BUILD_GET_REWARD, building.BuildType);
                if (building.LevelUpTime > 0 && Ask(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP_COMPLATE, building.BuildType))
                    Improved.Add("building");
                Ask(GAME_BUILD_LIST_OPTION_BUILD_LEVEL_UP, building.BuildType);
            }
        });
    }

    private void Goals()
    {
        Note("way", () =>
        {
            for (var week = Me.Run.GetMaxWeeks(0); server.Rules.Box_ChapterBox.GetCurrentList(week).Exists(box => Ask(CMD_HALLGREAT_SECTION_REWARD, box.ID, week, 0));)
            {
            }
        });
        Note("quests", () =>
        {
            Ask(GAME_BUILD_LIST_OPTION_REQ_QUEST);
            foreach (var quest in Me.Quests.DoingQuest.AsSpan().ToArray().Where(static quest => quest.Status == (byte)QUEST_STATUS.QS_COMPLETE).Select(static quest => quest.QuestID).ToList())
                Send<PDAcceptQuest>(PE_QUEST_SUBMIT_CS, wish => wish.QuestID = quest);
            for (var box = 1; box <= 5; box++)
                Ask(GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD, box);
            foreach (var board in Me.Quests.QuestMoney.AsSpan().ToArray().Select(static board => (int)board.QuestID).ToList())
                Ask(CMD_QUEST_MONEY_GET_REWARD, board, 0);
        });
        Note("feats", () =>
        {
            Send<PDGetAchieve>(PE_GET_ACHIEVE_CS);
            foreach (var feat in Me.Achievements.AchieveList.AsSpan().ToArray().Where(static feat => feat.State == (byte)ACHIEVE_STATE.AS_COMPLETE).Select(static feat => feat.AchieveID).ToList())
                Send<PDAchieveSubmit>(PE_ACHIEVE_SUBMIT_CS, wish => wish.AchieveID = feat);
        });
    }

    private void OpenChests()
    {
        for (var chest = 0; chest < 3; chest++)
        {
            Ask(CMD_CHARGE_WISHING, chest, 0, 1);
            while (Ask(CMD_CHARGE_WISHING, chest, 1, 1))
            {
            }
        }

        while (Ask(CMD_CHARGE_WISHING, 1, 2, 1))
        {
        }
    }

    /// <summary>What the pedlar sells for gold is worth it; diamonds buy materials and keys.</summary>
    private void Buy(bool buys)
    {
        Ask(GAME_BUILD_LIST_OPTION_BUILD_REFRESH_SHOP, Shop, 1, 0);
        foreach (var shop in Me.Shop.RandShopList.AsSpan().ToArray())
            foreach (var offer in shop.RandItemList.AsSpan().ToArray())
                if (server.Rules.Store.GetRow("Shop", offer.ShopID) is { } row && (row.GetInt("Currency", 0) == Currency.Gold || buys && row.GetInt("ItemID", 0) is >= 30101 and <= 30104))
                    Ask(GAME_BUILD_LIST_OPTION_BUILD_SHOP_BUY_ITEM, offer.ShopID, 1, offer.ShopRandKey);
        if (buys)
            for (var times = 0; times < 2; times++)
                Ask(CMD_CHARGE_EXCHANGE, KeyOffer, 0, 0);
    }

    private void OpenBoxes()
    {
        for (var tries = 0; tries < 3; tries++)
            foreach (var (_, item) in Things(Bag).Where(thing => Row(thing.Item)?.PropType is 5 or 8).ToList())
                Ask(CMD_USE_ITEM_BOX_DROP_ID, (long)item.ItemGUID, Math.Min(item.StackCount, 99), 0);
    }

    private void RaisePets()
    {
        foreach (var row in server.Rules.Character_Baby.GetAllBeans())
            if (Me.Bag.GetItemCount((uint)row.UnlockCostItemID) >= Math.Max(1, row.UnlockCostItemNum) && Ask(CMD_BABY_LEVEL_UN_LOCK, row.BabyID))
                Improved.Add("pet");
        var pets = Me.Run.BabyList.AsSpan().ToArray().Where(static pet => pet.BabyID > 0).Select(static pet => pet.BabyID).ToList();
        for (var place = 0; place < Math.Min(3, pets.Count); place++)
        {
            Ask(CMD_BABY_COMBAT_UPDATE, place, pets[^(place + 1)]);
            while (Ask(CMD_BABY_LEVEL_UP, pets[^(place + 1)]))
                Improved.Add("pet");
            Ask(CMD_BABY_LEVEL_STAR, pets[^(place + 1)]);
        }
    }

    private void Learn()
    {
        foreach (var talent in server.Rules.Skill_slotout.GetAllBeans().Where(row => Me.Buildings.LevelOf(Altar) >= row.LockBuildLv).OrderBy(static row => row.LockBuildLv))
        {
            if (Me.Purse.GetAmount(Currency.TalentKeys) < 2)
                break;
            if (Me.Run.TalentData.FirstOrNull(one => one.GroupID == talent.GroupID) is null && !Ask(CMD_BUILD_TALENT_LOCK, talent.GroupID))
                continue;
            while (Ask(CMD_USE_TALENT_POINT, talent.GroupID, 1))
                Improved.Add("talent");
        }
    }

    private void Hammer()
    {
        for (var furnace = 0; furnace < 10 && Me.Buildings.LevelOf(Forge) > 0; furnace++)
        {
            if (Ask(GAME_BUILD_LIST_OPTION_BUILD_SMITH_OPEN_SLOT, Forge, furnace))
                Improved.Add("furnace");
            while (Ask(GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START, Forge, furnace, 0))
            {
            }
        }
    }

    private IEnumerable<(int Slot, DItem Item)> Things(int box) =>
        (box == Bag ? Me.Bag : Me.Equipment.EquipBoxInfo).GetItemList().Index().Where(static thing => thing.Item.IsValid()).Take(box == Bag ? int.MaxValue : Places);

    private Equip_equip? Row(DItem item) => server.Rules.Equip_equip.GetBeanById((int)item.ItemID);

    /// <summary>Without its stars: what they have cost comes back.</summary>
    private int Worth(DItem item)
    {
        var plain = new DItem();
        plain.CopyFrom(item);
        plain.Star = 0;
        plain.UpDateEquipFight(server.Rules);
        return plain.GetEquipFight(server.Rules);
    }

    /// <summary>Does it, and notes what it has brought and cost.</summary>
    private void Note(string what, Action act)
    {
        var before = Enumerable.Range(0, Currencies).Select(Me.Purse.GetAmount).ToArray();
        act();
        for (var currency = 0; currency < Currencies; currency++)
            if (Me.Purse.GetAmount(currency) - before[currency] is not 0 and var change)
            {
                Flow[(currency, what)] = Flow.GetValueOrDefault((currency, what)) + change;
                earned[currency] += Math.Max(0, change);
            }
    }

    private bool Ask(GAME_BEHAVIOR_TYPE option, params ReadOnlySpan<long> args) => Ask(CMD_GAME_OPTION, [(int)option, .. args]);

    private bool Ask(GAME_BUILD_LIST_OPTION_TYPE option, params ReadOnlySpan<long> args) => Ask(CMD_BUILD_LIST_OPTION, [(int)option, .. args]);

    private bool Ask(PDClientToWorldClientCS.CMD_DEFINE command, params ReadOnlySpan<long> args)
    {
        var packet = server.Packets.NewPacket((ushort)PE_CLIENT_TO_WORLD_CLIENT_CS)!;
        var body = (PDClientToWorldClientCS)packet.Data;
        body.Cmd = (int)command;
        for (byte i = 0; i < args.Length; i++)
            body.SetArg_INT64(i, args[i]);
        return Send(packet);
    }

    private bool Send<T>(GAME_PACKET_LIST id, Action<T>? fill = null)
    {
        var packet = server.Packets.NewPacket((ushort)id)!;
        fill?.Invoke((T)packet.Data);
        return Send(packet);
    }

    /// <returns>False when the server refuses it.</returns>
    private bool Send(ClientNet.Network.Packet packet)
    {
        (isRefused, strength) = (false, null);
        server.Handle(session, packet);
        packet.QuickDispose();
        return !isRefused;
    }

    private sealed class Clock : TimeProvider
    {
        public DateTime Now { get; set; } = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

        public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);
    }
}
