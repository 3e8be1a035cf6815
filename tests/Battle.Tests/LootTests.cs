using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using Game.Save;

namespace Battle.Tests;

/// <summary>What monsters leave behind.</summary>
public sealed class LootTests : BattleTest
{
    [Fact]
    public void Each_monster_holds_its_share_and_the_last_one_all_the_rest()
    {
        var save = LocalSave.Instance;
        var monsters = new[] { -3f, 0, 3 }.Select(x => (EntityMonsterBase)Ground.Add(3001, x, 4)!).ToList();
        save.DropGoldDict.Clear();
        save.DropGoldDict[20] = 100;
        save.DropGoldDict[3] = 100;
        save.DropExpNum = 90;
        Assert.Equal([new(20, 33)], monsters[0].MonsterDropGold());
        Assert.Equal(30, monsters[0].MonsterDropExp());
        monsters[0].DeInit();
        monsters[1].DeInit();
        monsters[2].StopMove(); // its room is won
        Assert.Equal([new(20, 67)], monsters[2].MonsterDropGold());
        Assert.Equal(60, monsters[2].MonsterDropExp());
        Assert.Empty(monsters[2].MonsterDropGold());
    }

    [Theory]
    [InlineData(6, 123, "eMuCai03 eMuCai02 eMuCai02 eMuCai01 eMuCai01 eMuCai01")]
    [InlineData(13, 47, "eExp02 eExp02 eExp02 eExp02 eExp02")]
    [InlineData(32, 27, "eCollectMoney03 eCollectMoney03 eCollectMoney02 eCollectMoney01 eCollectMoney01")]
    public void Large_pieces_fall_first(int currency, int amount, string pieces) =>
        Assert.Equal(pieces, Names(EntityMonsterBase.AddDropGrod([], currency, amount)));

    [Fact]
    public void Rooms_and_monsters_have_offerings_under_numbers_of_their_own()
    {
        var room = GameLogic.Release.MapCreatorCtrl;
        Assert.Equal("eExp02 eExp01 eExp01", Names(room.AddDropGrod([], Currency.Offerings, 12)));
        Assert.Equal("eShiBi02 eShiBi01 eShiBi01", Names(room.AddDropGrod([], Currency.Spoils, 12)));
        Assert.Equal("eShiBi02 eShiBi01 eShiBi01", Names(EntityMonsterBase.AddDropGrod([], Currency.Offerings, 12)));
    }

    [Fact]
    public void All_that_can_fall_has_a_shape()
    {
        Ground.AddHero();
        LocalSave.Instance.BattleIn_Init();
        GameLogic.Release.Mode.CreateGoods(new(0,
            0, 5), [.. Enum.GetValues<FoodOneType>().Select(kind => new BattleDropData(FoodType.eGold, kind, 1)),
                new(FoodType.eSkill, 1000001)], 8);
        Run(400);
        Assert.Empty(Errors);
    }

    /// <summary>A coin turns where it lies, a heap of them does not.</summary>
    [Theory]
    [InlineData(FoodOneType.eGold01, "Idle")]
    [InlineData(FoodOneType.eGold02, "")]
    public void What_falls_comes_to_the_ground(FoodOneType kind, string clip)
    {
        LocalSave.Instance.BattleIn_Init();
        GameLogic.Release.Mode.CreateGoods(new(0, 0, 5), [new BattleDropData(FoodType.eGold, kind, 1)], 8);
        Run(90);
        var piece = GameLogic.Release.MapCreatorCtrl.mFoodsList.Single();
        Assert.Equal((0.5f, clip), (piece.Find("child")!.Transform.Position.Y, piece.GetComponent<Engine.Models.ClipPlayer>()!.PlayingClip));
    }

    [Fact]
    public void The_name_of_a_thing_covers_no_other_name()
    {
        const int PlateHeight = 34;
        LocalSave.Instance.BattleIn_Init();
        var bows = Enumerable.Range(0, 3).Select(static _ => new BattleDropData(FoodType.eEquip, LocalSave.Instance.GetNewEquipByID(1010101, 1)));
        GameLogic.Release.Mode.CreateGoods(new(0, 0, 5), [.. bows], 8);
        Run(150);
        var heights = Singletons.Get<Scene>().Objects.Where(static thing => thing.ActiveInHierarchy && thing.GetComponent<EquipNameCtrl>() is not null)
            .Select(static name => name.Transform.Position.Y).Order().ToList();
        Assert.Equal(3, heights.Count);
        Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.True(pair.Second - pair.First >= PlateHeight));
    }

    /// <summary>Each falls, lies there, and flies to the hero.</summary>
    [Fact]
    public void The_second_life_of_what_falls_is_like_the_first()
    {
        var hero = Ground.AddHero();
        var faults = new List<string>();
        var lives = 0;
        LocalSave.Instance.BattleIn_Init();
        var foods = GameLogic.Release.MapCreatorCtrl.mFoodsList;
        foreach (var kind in Enum.GetValues<FoodOneType>())
        {
            var piece = Fall();
            var first = Looks.Of(piece, isAimed: true);
            Run(90);
            hero.SetAbsorb(true);
            Run(120);
            hero.SetAbsorb(false);
            if (Fall() != piece)
                continue; // one looks like another kind, whose piece falls in its place
            lives++;
            faults.AddRange(FighterLook.Differences($"{kind}", first, Looks.Of(piece, isAimed: true)));
            hero.SetAbsorb(true);
            Run(120);
            hero.SetAbsorb(false);

            SceneObject Fall()
            {
                GameLogic.Release.Mode.CreateGoods(new(0, 0, 5), [new BattleDropData(FoodType.eGold, kind, 1)], 8);
                Run(2);
                return foods[^1];
            }
        }

        Assert.True(faults.Count == 0 && lives > 70, $"{lives} lives\n{string.Join('\n', faults)}");
    }

    [Fact]
    public void A_treasure_stage_gives_all_the_gold_of_a_monster_that_is_hit_twice_in_a_frame()
    {
        const int Golem = 5001, PiecesOfGolem = 8;
        LocalSave.Instance.BattleIn_Init();
        GameLogic.Hold.BattleData.ActiveID = 1011;
        GameLogic.Hold.BattleData.SetMode(GameMode.eGold1, BattleSource.eActivity);
        var golem = Ground.Add(Golem, 0, 4)!;
        var wound = golem.m_EntityData.MaxHP / 20 + 1;
        while (!golem.GetIsDead())
        {
            golem.ChangeHPMust(entity: null, -wound);
            golem.ChangeHPMust(entity: null, -wound);
            Run(1);
        }

        Run(60);
        var pieces = GameLogic.Release.MapCreatorCtrl.mFoodsList.Select(static piece => piece.GetComponent<FoodBase>()!.FoodID);
        Assert.Equal(PiecesOfGolem, pieces.Count(static id => (FoodOneType)id is >= FoodOneType.eGold01 and <= FoodOneType.eGold04));
    }

    [Theory]
    [InlineData("Gold", Currency.Gold)]
    [InlineData("StoneKey", Currency.StoneKeys)]
    [InlineData("WoodKey", Currency.WoodKeys)]
    [InlineData("PetFood", Currency.PetFood)]
    public void What_the_hero_picks_up_shows_at_once_though_all_other_money_has_arrived(string piece, int currency)
    {
        const int Amount = 5;
        var save = LocalSave.Instance;
        var hero = Ground.AddHero();
        int[] all = [Currency.Gold, Currency.StoneKeys, Currency.WoodKeys, Currency.PetFood];
        save.InitPreRewardData([.. all.Select(other =>
            new DGameRunKeyValue { DataType = 1, Key = other, Value = other == currency ? Amount : 0 })]);
        var money = save.userInfo.Money;
        money.Receive(currency, money[currency] + Amount, Amount);
        hero.m_EntityData.ExcuteAttributes(piece, Amount);
        Assert.Equal(money[currency], money.ShownAmount(currency));
    }

    private static string Names(List<BattleDropData> pieces) => string.Join(' ', pieces.Select(piece => piece.childtype));
}
