/*
 * Holds the shipped tables against rules that cross from one table to another, such as the sounds
 * of a monster or the texts of a building. Start comes before the checks of a test; after it,
 * Models gives typed rows, while Store and LogicClientConfig.Instance give raw tables. That
 * instance is shared, so the two tests about the start itself empty it with CleanUp. NumbersOf and
 * OpenedBy work out from the rows which numbers a building's text has to name. A rule is often a
 * set difference that must be empty, so a new row can fail a test without any change of code.
 */
using System.Text.RegularExpressions;
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using Engine;
using Game.Save;
using Game.Services;
using Game.Ui;
using TableTool;

namespace Tables.Tests;

/// <summary>The tables as they ship, read in the way of the game's start.</summary>
public sealed class ShippedTablesTests : TableTest
{
    /// <summary>
    /// Compares the number of rows in each model with that of its raw table. A table that is absent
    /// counts as 0 rows, so its model has to be empty as well.
    /// </summary>
    [Fact]
    public void The_start_reads_every_table_that_ships_without_a_word()
    {
        // Without this, tables that another test left in the shared instance could hide that the
        // start no longer reads them.
        LogicClientConfig.CleanUp();
        Start();
        Models.InitializeAll();
        foreach (var property in typeof(LocalModelManager).GetProperties())
            if (property.GetValue(Models) is ModelBase model)
                Assert.Equal(LogicClientConfig.Instance.GetTable(model.Filename)?.AllData.Count ?? 0, model.Count);
        Assert.Empty(Said);
        // One known text, fetched by its id, shows that Chinese ids and texts arrive readable and
        // not merely in the right number.
        Assert.Equal("橡木弓", LogicClientConfig.Instance.GetTable("Language_lauguage")!.GetRow("装备名称101")!.GetString("CN_s"));
    }

    /// <summary>A constant that is missing counts as 0, and what it allows never comes.</summary>
    [Theory]
    [InlineData(1007)] // share of the players behind whoever dreams
    [InlineData(9020)] // revivals for a scene
    [InlineData(9023)] // rooms with the master
    [InlineData(10002)] // seconds on the clock of a run
    public void What_constants_allow_is_allowed(int constant)
    {
        Start();
        Assert.True(Models.Config_config.GetValue<int>(constant) > 0);
    }

    [Fact]
    public void A_late_answer_of_an_earlier_start_does_not_count()
    {
        // The lambda below captures the variable and not its value, so setting it to false later
        // lets the held loads go.
        var held = true;
        Singletons.Get<Loads>().IsHeldBack = path => held && path.Contains("TableConfig");
        var answers = 0;
        GameTable.Instance.CacheConfig(() => answers++);
        Frames(20);
        Assert.Equal(0, answers);

        // The cleaning has to happen while the loads are still held. Released first, they would
        // answer a start that is still valid, and the test would show nothing.
        GameTable.Instance.ClearTable();
        LogicClientConfig.CleanUp();
        held = false;
        Frames(20);
        Assert.Equal(0, answers);
        // Not only the callback stays away: the late files must not fill the cleaned instance
        // either.
        Assert.Null(LogicClientConfig.Instance.GetTable("Equip_equip"));
        Start();
        Assert.NotNull(LogicClientConfig.Instance.GetTable("Equip_equip"));
    }

    /// <summary>Their ids are names of numbers, which the build does not know.</summary>
    [Fact]
    public void Every_short_message_has_a_text()
    {
        // The names of the enum members serve as text ids, so whoever adds or renames a member has
        // to do the same in the language table.
        Start();
        string[] ids = [.. Enum.GetNames<ETips>(), .. Enum.GetNames<NetDoingType>()];
        Assert.DoesNotContain(ids, static id => !LanguageManager.Instance.ContainsTID(id));
    }

    /// <summary>
    /// A path can differ from one reading to the next, which is why it is read 20 times. A missing
    /// take is thus found very probably, not certainly.
    /// </summary>
    [Fact]
    public void Every_sound_has_its_files_and_its_group()
    {
        Start();
        var content = Singletons.Get<ContentFolder>();
        var mixer = AudioMixer.Load("Sound/AudioMixer")!;
        var rows = Models.Sound_sound.GetAllBeans();
        // Assert.All passes on an empty list, so without this line a sound table that was not read
        // would look correct.
        Assert.NotEmpty(rows);
        Assert.All(rows, row =>
        {
            Assert.NotNull(mixer.FindGroup("Master/" + row.Groups));
            // Each reading picks one of the takes.
            for (var i = 0; i < 20; i++)
                Assert.True(content.Has("sounds", "Sound/" + row.Path), $"{row.ID}: {row.Path}");
        });
    }

    [Fact]
    public void Every_monster_and_boss_cries_out_when_it_is_hurt_and_when_it_falls()
    {
        // Values of TypeID that the test covers. Rows of another type may be silent.
        const int Soldier = 11, Boss = 21;
        Start();
        var fighters = Models.Character_Char.GetAllBeans();
        // Nobody can touch a tombstone.
        Assert.All(fighters.Where(static row => row is { TypeID: Soldier or Boss, ActionAI: not "AITombstone" }), row =>
            Assert.All(["Hitted", "Dead"],
                state => Assert.True(Models.Role_Animation.GetSoundID(row.ModelID!, state) > 0, $"{row.CharID} is silent: {state}")));
        // The other direction: a row of animations whose model no character uses is an orphan,
        // often a mistyped ModelID.
        Assert.Empty(Models.Role_Animation.GetAllBeans().Select(static row => row.ModelID)
            .Except(fighters.Select(static row => row.ModelID)));
    }

    [Fact]
    public void Every_pet_says_something_when_it_shows_off()
    {
        // A pet has no model of its own in its table. BabyID leads to its row among the
        // characters, and the ModelID there leads to the sound.
        Start();
        Assert.All(Models.Character_Baby.GetAllBeans(), row =>
            Assert.True(Models.Role_Animation.GetSoundID(Models.Character_Char.GetBeanById(row.BabyID)!.ModelID!, "jiemianIdle") > 0, row.Name));
    }

    /// <summary>Nobody sees which chapter it draws, and its monsters are its own.</summary>
    [Fact]
    public void A_dream_is_as_hard_whichever_chapter_it_draws()
    {
        // The remainder strips the chapter from a RoomID: 3005 and 7005 both fall under 5 and are
        // compared with each other.
        const int Rooms = 1000;
        Start();
        // Rooms whose AttackSecret is null or empty take no part in dreams and are left out.
        var rooms = Models.Monster_Difficulty.GetAllBeans().Where(static room => room.AttackSecret is [_, ..])
            .ToLookup(static room => room.RoomID % Rooms);
        Assert.NotEmpty(rooms);
        // The three lists become one text, and DistinctBy keeps one row for each different text. A
        // single row left over means that the chapters agree.
        Assert.All(rooms,
            static room => Assert.Single(room.DistinctBy(static row =>
                string.Join(' ', [.. row.AttackSecret!, .. row.HPMaxSecret!, .. row.TrapHitSecret!]))));
    }

    [Fact]
    public void A_pet_dreams_as_many_dreams_as_its_awakening_counts()
    {
        // Two ways of counting have to agree: the highest stage of the awakening, and the stage
        // reached at its last level.
        Start();
        Assert.All(Models.Character_BabyWake.GetAllBeans(),
            static wake => Assert.Equal(PetRules.GetWakeMaxStage(wake), PetRules.GetBabyWakeStageNum(wake, wake.WakeMaxLevel)));
    }

    /// <summary>Whoever has a skill for the rest of his run gets nothing when he pays for it again.</summary>
    [Fact]
    public void The_spring_offers_a_skill_that_stays_only_once()
    {
        Start();
        // A CondRoomNum below 1 marks a skill that does not run out after some rooms. An offer
        // without a skill row does not match the pattern and is passed over.
        var lasting = Models.God_Spring.GetAllBeans().Where(offer => Models.Skill_skill.GetBeanById(offer.SkillID) is { CondRoomNum: < 1 });
        Assert.All(lasting, static offer => Assert.True(offer.LimitNum > 0, $"{offer.ID}"));
    }

    /// <summary>Nobody learns such a skill twice, so it would be lent in vain.</summary>
    [Fact]
    public void No_island_lends_a_skill_that_its_season_gives()
    {
        Start();
        foreach (var season in SeasonEdition.All)
        {
            // The StationType of a room ties it to the mode of a season. Rooms that lend nothing
            // have a null SeasonTID and count as empty.
            var rooms = Models.Level_main.GetAllBeans().Where(room => room.StationType == (int)season.Mode);
            var lentSkills = rooms.SelectMany(static room => room.SeasonTID ?? []).Select(static skill => skill.KeyInt).ToHashSet();
            // With no lent skills the next check could not fail, so a wrong mode would go
            // unnoticed.
            Assert.NotEmpty(lentSkills);
            Assert.DoesNotContain(Models.Season.GetBeanById(season.Row)!.SkillSet, lentSkills.Contains);
        }
    }

    [Fact]
    public void Each_bright_gem_says_what_it_does()
    {
        // PropType 2 with Type 4 or more selects the bright gems; lower types are not checked.
        const int Gem = 2, FirstBright = 4;
        Start();
        // A skill without numbers for the step of its gem is not written anywhere.
        Assert.All(Models.Equip_equip.GetAllBeans().Where(static row => row is { PropType: Gem, Type: >= FirstBright }),
            gem => Assert.All(gem.AdditionSkillIds,
                skill => Assert.NotEmpty(Models.Skill_skill.GetBeanById(skill)!.ArgsDescText.GetValueOrDefault(gem.StepLevel) ?? [])));
    }

    /// <summary>Who reads that the next level holds less does not build it.</summary>
    [Theory]
    [InlineData("EN")]
    [InlineData("CN_s")]
    public void Each_level_of_a_building_says_what_it_makes_holds_gives_and_opens(string language)
    {
        Start();
        var texts = LogicClientConfig.Instance.GetTable("Language_lauguage")!;
        var levels = Models.BuildList.GetAllBeans();
        foreach (var level in levels.Where(static level => level.BuildLevel > 0))
        {
            // Levels must follow each other without a gap, starting from a level 0, which has no
            // text checked here. Where the level before is missing, Find gives null and the test
            // fails on it.
            var before = levels.Find(other => other.BuildType == level.BuildType && other.BuildLevel == level.BuildLevel - 1)!;
            var numbers = NumbersOf(level);
            // Counts matter: if a level makes 5 of one thing and holds 5 of another, its text has
            // to name 5 twice.
            Assert.All(numbers.CountBy(static number => number),
                number => Assert.True(NumbersIn(level, "").Count(number.Key.Equals) >= number.Value, $"{level.SystemID} lacks {number.Key}"));
            // Only what changes needs announcing. With 10 and 3 before and 12 and 3 now, the
            // upgrade text of the earlier level must name 12 and may leave out 3.
            Assert.All(numbers.Except(NumbersOf(before)), number => Assert.Contains(number, NumbersIn(before, "_up")));
        }

        // Takes just the numbers that end a line, with or without a percent sign: "Gold 20%" gives
        // 20, "Level 3 house" gives nothing. A line may end in a real line break or in a backslash
        // and an n written out.
        IEnumerable<int> NumbersIn(BuildList level, string kind) =>
            Regex.Matches(texts.GetRow($"部落{level.BuildType}_{level.BuildLevel}{kind}")!.GetString(language)!, @"\d+(?=%?(\n|\\n|$))")
                .Select(static match => int.Parse(match.Value));
    }

    /// <summary>What changes with the levels of a house. Hunters can be out for equally long at all levels.</summary>
    private List<int> NumbersOf(BuildList house) =>
    [
        .. new[] { house.RewardValue, house.BuildType == Building.HuntingGround ? 0 : house.ValueNum }.Where(static number => number > 0),
        .. (house.OtherOption ?? []).Select(static entry => entry.IntValue),
        .. Goods_goods.GetGoodDatas(house.GetAttributesByLevel()).Select(static gain => (int)gain.value / (gain.percent ? 100 : 1)),
        .. OpenedBy(house),
    ];

    /// <summary>How many places for pets, talents or furnaces a level of their house opens in all.</summary>
    private IEnumerable<int> OpenedBy(BuildList house)
    {
        // Each kind of house has its places in another table, but all of them name the house level
        // that opens them.
        IEnumerable<int> neededLevels = house.BuildType switch
        {
            Building.PetHouse => Models.BabySlot.GetAllBeans().Select(static place => place.LockBuildLv),
            Building.TalentAltar => Models.Skill_slotout.GetAllBeans().Select(static talent => talent.LockBuildLv),
            Building.Forge => Models.Smith_smith.GetAllBeans().Select(static furnace => furnace.LockBuildLv),
            _ => [],
        };
        // Places that need levels 1, 3 and 5 give 2 at level 3. A house without places adds no
        // number at all, whereas one whose places are all still shut adds a 0.
        return neededLevels.Any() ? [neededLevels.Count(level => level <= house.BuildLevel)] : [];
    }

    /// <summary>Players are told where each of them comes from.</summary>
    [Fact]
    public void Each_look_that_is_not_sold_is_given_somewhere()
    {
        const int Won = 2, Item = 0;
        Start();
        // Searches the cells of all tables by their type and not by column names, so a gift counts
        // wherever it is written.
        var cells = Store.GetTableKeys().SelectMany(table => Store.GetTable(table)!.AllData)
            .SelectMany(static row => row.objectValues ?? []).OfType<DBCKeyValue[]>().ToList();
        var given = cells.SelectMany(static cell => cell.Rewards()).Where(static gift => gift.type == Item).Select(static gift => gift.id);
        // Chests that let the player choose keep their item ids in IntArray, where Rewards is not
        // relied on to find them.
        var chosen = cells.SelectMany(static cell => cell).Where(static entry => entry.KeyStr == "[选择宝箱]")
            .SelectMany(static entry => entry.IntArray ?? []);
        // These adornments are paid for with an item, so it is that item which has to be given
        // somewhere.
        var adornments = from table in (string[])["Head", "Wing", "Wardrobe"]
                         from row in Store.GetTable(table)!.AllData
                         from price in row.GetDBCList("ConsumeSet").Costs()
                         where price.type == Item
                         select price.id;
        var outfits = Models.Fashion_fashion.GetAllBeans().Where(static row => row.PayType == Won).Select(static row => row.ItemID);
        Assert.Empty(outfits.Concat(adornments).Except(given).Except(chosen));
    }

    /// <summary>What lies beside the chapters is at least as hard as one of them, also when somebody changes the chapters.</summary>
    [Fact]
    public void A_battle_beside_the_chapters_pays_no_less_gold_than_the_chapter_with_its_experience()
    {
        // Rows with an ID up to this one are chapters, and higher ones are battles beside them.
        // New chapters beyond it need a new bound.
        const int lastChapter = 140;
        Start();
        var rows = Models.Stage_Level_stagechapter.GetAllBeans().ToLookup(static row => row.ID <= lastChapter);
        // The experience serves as the key, so two chapters with the same ExpBase make this line
        // throw, and a side battle whose ExpBase fits no chapter fails below.
        var chapters = rows[true].ToDictionary(static row => row.ExpBase);
        Assert.All(rows[false], row => Assert.True(row.GoldRate >= chapters[row.ExpBase].GoldRate, $"{row.ID}"));
        Assert.All(rows[false], row => Assert.Equal(chapters[row.ExpBase].GoldTurn, row.GoldTurn));
        Assert.All(rows[false], row => Assert.Equal(chapters[row.ExpBase].AdTurn, row.AdTurn));
    }

    /// <summary>The window of a furnace promises the chances that the draws of the server come to.</summary>
    [Theory]
    [InlineData(1, 20, 20, 20)]
    [InlineData(2, 20, 120, 20)] // two tries
    [InlineData(5, 300, 20, 200)] // three tries
    public void A_furnace_makes_what_its_window_promises(int stage, int stone, int wood, int forgeStones)
    {
        // With this many draws a share strays by about 0.0035 at most as standard error, far
        // inside the tolerance of 0.02.
        const int draws = 20000;
        Start();
        int[] amounts = [stone, wood, forgeStones];
        // A fixed seed makes a failure repeatable.
        GameRandom.Seed(1);
        // An item with chance 3 lies in the list three times, so an even draw of an index respects
        // the chances.
        var lots = FurnaceRules.ItemChances(Models, stage, amounts)
            .SelectMany(static entry => Enumerable.Repeat(entry.Item, entry.Chance)).ToArray();
        var made = new int[amounts.Length];
        for (var i = 0; i < draws; i++)
        {
            // The draws are lazy and happen inside MaxBy, so going through tries a second time
            // would draw anew. Only the item of the best quality counts, and its material is the
            // index into made, in the order of amounts.
            var tries = Enumerable.Range(0, FurnaceRules.TriesFor(amounts)).Select(_ => lots[GameRandom.Range(0, lots.Length)]);
            made[FurnaceRules.MaterialOf(Models, tries.MaxBy(item => Models.Equip_equip.GetBeanById(item)!.Quality))]++;
        }

        foreach (var (count, chance) in made.Zip(FurnaceRules.MaterialChances(Models, stage, amounts)))
            Assert.Equal(chance, (double)count / draws, tolerance: 0.02);
    }
}
