using System.Numerics;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Services;
using Qel.Util;

namespace Battle.Tests;

/// <summary>Nothing that is written in a battle lies over anything else for longer than a blink.</summary>
public sealed class BattleTextTests : BattleTest
{
    /// <summary>What lies over each other by less than this can be read.</summary>
    private const float Touch = 6;

    private const float LeastAlpha = 0.5f;

    /// <summary>A text may cross another one for so many frames.</summary>
    private const int Blink = 12;

    private readonly Dictionary<(Label, Label), int> framesOver = [];

    [Theory]
    [InlineData(0, 0)]
    [InlineData(-4.5f, 8)]
    [InlineData(4.5f, 8)]
    [InlineData(-4.5f, -8)]
    [InlineData(4.5f, -8)]
    public void What_is_written_in_a_battle_lies_apart(float x, float z)
    {
        var hero = Ground.AddHero(x, z);
        hero.ChangeWeapon(NoWeapon);
        hero.m_EntityData.ExcuteAttributes("HPMax + 1000000");
        var foes = new[] { AddIdle(x * 0.8f, z - 1), AddIdle(x, z + 1), AddIdle(x * 0.6f, z + 0.5f) };
        foreach (var foe in foes)
            foe.m_EntityData.ExcuteAttributes("HPMax + 1000000");
        TipsManager.Instance.Show("Second Breakfast", "You begin each room with a bite", atOnce: false);
        var faults = new SortedSet<string>();
        for (var frame = 0; frame < 240; frame++)
        {
            if (frame % 10 == 0)
                GameLogic.SendHit_Skill(foes[frame / 10 % foes.Length], hero, -100 - frame);
            if (frame % 40 == 5)
                GameLogic.SendHit_Skill(hero, foes[0], -100);
            if (frame == 30)
                foes[1].ShowTipsByHpChnager("Can't freeze!");
            if (frame is 60 or 70)
                TipsUIManager.Instance.Show($"Attack +{frame}");
            Run(1);
            AddOverlaps(faults);
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void The_arrow_of_a_light_points_from_below_where_the_screen_shows_something_above()
    {
        Ground.AddHero();
        var lamp = new SceneObject("lamp");
        lamp.Transform.Position = new(-2, 0, 5);
        var arrow = EntityManager.MakeArrow(GameNode.m_HP.SceneObject);
        var icon = new SceneObject("icon", new RectTransform { Size = new(54, 54) }, GameNode.m_HP.SceneObject);
        var above = PointToLamp();
        ((RectTransform)icon.Transform).AnchoredPosition = above;
        BattleText.KeepClear(icon, TextRank.Screen);
        Run(2);
        Assert.InRange(PointToLamp().Y, above.Y - 200, above.Y - 80);

        Vector2 PointToLamp()
        {
            GameLogic.Release.Entity.SyncLightPos(arrow.Transform, lamp);
            return ((RectTransform)arrow.Transform).AnchoredPosition;
        }
    }

    [Fact]
    public void The_name_of_a_thing_is_gone_while_it_would_lie_over_the_hero()
    {
        var hero = Ground.AddHero();
        var name = new SceneObject("name", new RectTransform { Size = new(160, 30) }, GameNode.m_HP.SceneObject);
        BattleText.KeepClear(name, TextRank.Name);
        Run(60); // the camera comes to rest
        Assert.Equal(0, AlphaAbove(30));
        Assert.Equal(1, AlphaAbove(300));

        float AlphaAbove(float height)
        {
            name.Transform.Position = Utils.WorldToUIPoint(hero.position) + new Vector3(0, height, 0);
            Run(20);
            return CanvasGroup.AlphaOf(name);
        }
    }

    [Fact]
    public void Messages_leave_free_what_is_behind_a_door()
    {
        Ground.AddHero();
        TipsUIManager.Instance.Show("Life-849");
        Run(20);
        var usualArea = FindLabel("Life-849").WordsOnScreen;
        Run(300);
        var sign = Put(TextRank.Door);
        ((RectTransform)sign.Transform).AnchoredPosition = usualArea.Center;
        Run(2);
        TipsUIManager.Instance.Show("Life-850");
        Run(20);
        Assert.False(FindLabel("Life-850").WordsOnScreen.Overlaps(((RectTransform)sign.Transform).ScreenRect));
    }

    [Fact]
    public void A_card_makes_room_for_the_sign_of_a_door_that_opens_meanwhile()
    {
        Ground.AddHero();
        TipsManager.Instance.Show("Big Heart", "Life +12%", atOnce: false);
        Run(30);
        var sign = Put(TextRank.Door);
        ((RectTransform)sign.Transform).AnchoredPosition = FindLabel("Big Heart").WordsOnScreen.Center;
        Run(30);
        Assert.False(FindLabel("Big Heart").WordsOnScreen.Overlaps(((RectTransform)sign.Transform).ScreenRect));
    }

    [Theory]
    [InlineData(30, false)] // he stands in sight, and his head beneath the number of the room
    [InlineData(-60, true)]
    public void A_bar_is_hidden_by_the_top_row_only_when_its_fighter_is(float feetBelowTopRow, bool isHidden)
    {
        const float topRow = 84;
        Ground.AddHero();
        var foe = AddIdle(0, 0);
        Run(60); // the camera comes to rest
        var topOfField = Singletons.Get<UiScreen>().Height / 2 - topRow;
        while (Utils.WorldToUIPoint(foe.position).Y < topOfField - feetBelowTopRow)
            foe.SetPosition(foe.position + new Vector3(0, 0, 0.1f));
        Run(1);
        var bars = Singletons.Get<Scene>().Objects.Select(static node => node.GetComponent<HpSlider>()).OfType<HpSlider>();
        var highest = bars.Max(static bar => ((RectTransform)bar.Transform).AnchoredPosition.Y);
        Assert.Equal(isHidden, highest > topOfField + 1);
    }

    /// <summary>Nothing else shows that the hero is stronger or quicker than before.</summary>
    [Theory]
    [InlineData(1000001)] // attack
    [InlineData(1000021)] // life
    [InlineData(1000022)] // speed
    public void The_number_that_a_new_skill_raises_is_written_above_the_hero_once(int skill)
    {
        Ground.AddHero(0, 0).DoLearnSkill(skill, skillID2: 0);
        Run(60);
        Assert.Single(ShownLabels(), static label => label.Text.Contains('+'));
    }

    /// <summary>An announcement stays in its place when it has faded out, and so does the name of a door beneath it.</summary>
    [Fact]
    public void A_name_shows_again_when_what_lay_over_it_has_faded_out()
    {
        var name = Put(TextRank.Name);
        var notice = Put(TextRank.Notice);
        Run(30);
        Assert.Equal(0, name.GetComponent<CanvasGroup>()!.Alpha);
        notice.AddComponent<CanvasGroup>().Alpha = 0;
        Run(30);
        Assert.Equal(1, name.GetComponent<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void A_card_waits_until_the_announcement_has_gone()
    {
        var notice = Put(TextRank.Notice);
        Run(2);
        TipsManager.Instance.Show("Second Breakfast", "You begin each room with a bite", atOnce: false);
        Run(30);
        Assert.DoesNotContain(ShownLabels(), static label => label.Text == "Second Breakfast");
        notice.SetActive(false);
        Run(30);
        Assert.Contains(ShownLabels(), static label => label.Text == "Second Breakfast");
    }

    [Fact]
    public void What_the_hero_loses_looks_unlike_what_he_does_to_others()
    {
        var hero = Ground.AddHero(0, 0);
        var foe = AddIdle(3, 3);
        GameLogic.CreateHPChanger(foe, hero, new() { type = HitType.Normal, real_hit = -7 });
        GameLogic.CreateHPChanger(hero, foe, new() { type = HitType.Normal, real_hit = -8 });
        GameLogic.CreateHPChanger(hero, foe, new() { type = HitType.Crit, real_hit = -9 });
        Run(2);
        var wound = FindLabel("-7").Look;
        Assert.NotEqual(FindLabel("-8").Look, wound);
        Assert.NotEqual(FindLabel("-9!").Look, wound);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Icons_and_bare_plates_let_the_player_see_who_stands_beneath_them(bool isPlate)
    {
        var foe = AddIdle(0, 0);
        var shown = new RectTransform { Size = new(54, 54) };
        var node = new SceneObject("Shown", shown, GameNode.m_HP.SceneObject);
        if (isPlate)
            node.AddComponent<Image>();
        else
            _ = new SceneObject("Icon", new RectTransform { Size = new(54, 54) }, node);
        shown.Position = Utils.WorldToUIPoint(foe.position);
        node.AddComponent<Screens.Battle.ThinIcons>();
        Run(60);
        Assert.InRange(node.GetComponent<CanvasGroup>()!.Alpha, 0, 0.5f);
        foe.SetPosition(new(4, 0, 6));
        Run(60);
        Assert.Equal(1, node.GetComponent<CanvasGroup>()!.Alpha);
    }

    private static SceneObject Put(TextRank rank)
    {
        var plate = new SceneObject($"{rank}", new RectTransform { Size = new(100, 40) }, GameNode.m_HP.SceneObject);
        BattleText.KeepClear(plate, rank);
        return plate;
    }

    private static Label FindLabel(string text) => ShownLabels().Single(label => label.Text == text);

    private void AddOverlaps(SortedSet<string> faults)
    {
        var labels = ShownLabels().ToList();
        foreach (var (index, label) in labels.Index())
            foreach (var other in labels.Skip(index + 1))
            {
                var common = label.WordsOnScreen.Intersect(other.WordsOnScreen);
                if (common.IsEmpty || Math.Min(common.Width, common.Height) < Touch)
                    framesOver.Remove((label, other));
                else if ((framesOver[(label, other)] = framesOver.GetValueOrDefault((label, other)) + 1) > Blink)
                    faults.Add($"'{label.Text}' and '{other.Text}'");
            }
    }

    private static IEnumerable<Label> ShownLabels() =>
        Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy).Select(static node => node.GetComponent<Label>())
            .OfType<Label>().Where(static label => label.Color.A * CanvasGroup.AlphaOf(label.SceneObject) > LeastAlpha);
}
