using System.Numerics;
using ClientNet.Common;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Services;
using Presses;
using Screens.Home;

namespace Screens.Tests;

/// <summary>Names, buttons and bubbles on the island of the village, whatever two buildings show at once and wherever the player lets go of it.</summary>
public sealed class VillageSignTests : ScreenTest
{
    /// <summary>How far signs may come into each other's corners: so wide are the soft edges of their frames.</summary>
    private const float SoftEdge = 3;

    private static readonly float[] shifts = [-340, -170, 0, 170, 340];

    private static readonly string[] states = ["closed", "site", "works", "full store", "stands"];

    /// <summary>What stands on the island beside the buildings, and what lies over it.</summary>
    private static readonly string[] buttons = ["MainHouse_Btn", "mHeroCopyOne", "mGodsPlaceOne", "Events", "Offers", "FirstWay", "FunctionBtn", "ZhouMuBtnParent"];

    public VillageSignTests() => ComeHomeWith(static player => Players.Grow(player, journeys: 3, money: 100_000));

    private static LocalSave Save => LocalSave.Instance;

    private static MainUIPageTribeCtrl Village => MainUIPageTribeCtrl.Instance!;

    private static List<TribeItemCtrl> Houses
    {
        get
        {
            var houses = new List<TribeItemCtrl>();
            Find("tribeParents").GetComponentsInChildren(houses);
            return houses;
        }
    }

    [Theory]
    [InlineData("EN")]
    [InlineData("CN_s")]
    public void Signs_in_the_village_never_lie_on_each_other(string language)
    {
        LanguageManager.Instance.ChangeLanguage(language);
        var faults = new SortedSet<string>();
        foreach (var shift in shifts)
        {
            Village.ResetPos(shift);
            Loop.RunFrame();
            var seen = buttons.SelectMany(static name => Parts(name, Find(name))).ToList();
            foreach (var house in Houses)
                foreach (var state in states)
                {
                    Bring(house, state);
                    seen.AddRange(Signs(house).Select(sign => (sign.Owner, $"{sign.Name} ({state})", sign.Area)));
                }

            foreach (var (index, sign) in seen.Index())
                foreach (var other in seen.Take(index).Where(other => other.Owner != sign.Owner && Core(sign.Area).Overlaps(other.Area)))
                    faults.Add($"{sign.Owner}: {sign.Name} and {other.Owner}: {other.Name}");
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void Nothing_is_seen_through_what_a_building_says()
    {
        foreach (var house in Houses)
            Bring(house, "full store");
        foreach (var speaker in Houses)
        {
            speaker.ShowIntroduction();
            Play("run 2.1");
            Assert.True(speaker.HasTip);
            foreach (var shift in shifts)
            {
                Village.ResetPos(shift);
                Loop.RunFrame();
                var bubble = Core(speaker.TipArea);
                Assert.False(bubble.IsEmpty);
                var seen = Houses.SelectMany(Signs).Concat(buttons.Take(3).SelectMany(static name => Parts(name, Find(name))));
                Assert.DoesNotContain(seen, sign => sign.Area.Overlaps(bubble));
            }
        }
    }

    private static SceneObject Find(string name) => Singletons.Get<Scene>().Objects.First(node => node.Name == name);

    private static Rect Core(Rect area) => new(area.Min + new Vector2(SoftEdge), area.Max - new Vector2(SoftEdge));

    private static void Bring(TribeItemCtrl house, string state)
    {
        Save.userInfo.Level = state == "closed" ? 1 : 60;
        var building = Save.GetBuildData(house.mBuildType);
        building.Level = state is "closed" or "site" ? 0 : 6;
        building.LevelUpTime = state == "works" ? (int)TimeAPI.GetTime() + TimeAPI.Day - 1 : 0;
        building.ValueList[0] = building.ValueList[1] = state == "full store" && Save.Village.IsProducing(house.mBuildType) ? 1_000_000 : 0;
        house.UpdateItem(notification: null);
        Village.KeepSignsApart();
    }

    private static IEnumerable<(string Owner, string Name, Rect Area)> Signs(TribeItemCtrl house)
    {
        for (var i = 0; i < house.Transform.ChildCount; i++)
            if (house.Transform.GetChild(i) is RectTransform { SceneObject: { ActiveInHierarchy: true } sign } part
                && sign.Name != "Button_Click" && CanvasGroup.AlphaOf(sign) > 0)
                yield return ($"Building {house.mBuildType}", $"{sign.Name} {sign.GetComponentInChildren<Label>()?.Text}", part.ScreenRect);
    }

    /// <summary>The buttons below a node, and their words.</summary>
    private static IEnumerable<(string Owner, string Name, Rect Area)> Parts(string owner, SceneObject node)
    {
        var words = new List<Label>();
        var buttons = new List<Control>();
        node.GetComponentsInChildren(words);
        node.GetComponentsInChildren(buttons);
        return words.Select(static label => (label.SceneObject, Area: label.WordsOnScreen))
            .Concat(buttons.Select(static button => (button.SceneObject, Area: button.Rect.ScreenRect)))
            .Where(static part => part.SceneObject.ActiveInHierarchy && CanvasGroup.AlphaOf(part.SceneObject) > 0 && !part.Area.IsEmpty)
            .Select(part => (owner, part.SceneObject.Name, part.Area));
    }
}
