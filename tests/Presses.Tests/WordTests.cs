using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Services;
using Game.Ui;
using Presses;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>The words and numbers of all windows of home: each is there, can be read, and answers where it belongs to a button.</summary>
public sealed partial class WordTests : TradeTest
{
    private const int Pages = 5, MessageFrames = 24;

    /// <summary>Numbers that are only there for what is chosen, or that lie on a bar.</summary>
    private static readonly string[] mayBeEmpty =
    [
        "Text", "Text_Content", "Text_Value", "NumText", "DiamondText", "Cost_Num", "uplevelcost", "unlockprice", "ExpNumText", "RewardNumText",
        "AddText", "text", "Text_Time",
    ];

    [Theory]
    [InlineData("EN")]
    [InlineData("CN_s")]
    public void Words_are_there_lie_free_and_answer_with_their_buttons(string language)
    {
        var faults = new HashSet<string>();
        var numbers = NumbersOfViews();
        VisitAll(windows =>
        {
            LanguageManager.Instance.ChangeLanguage(language);
            for (var page = 0; page < Pages; page++)
            {
                Play($"click Button_{page}/Button\nrun 1");
                Look($"page {page}", WindowUI.GetView(WindowID_Main)!);
                Look("the bar at the top", WindowUI.GetView(WindowID_Currency)!);
            }

            foreach (var id in windows)
                if (Show(id) is { } view)
                {
                    Look($"{id}", view);
                    CloseAllBut(WindowID_Main);
                }
        });
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Look(string place, SceneObject view)
        {
            faults.UnionWith(Words.Faults(view).Concat(Words.Covered(view)).Select(fault => $"{place}: {fault}"));
            var labels = new List<Label>();
            view.GetComponentsInChildren(labels);
            faults.UnionWith(labels.Where(label => label.SceneObject.ActiveInHierarchy && label.Text == "" && numbers.Contains(label.SceneObject.Name))
                .Select(label => $"{place}: {label.SceneObject.Name} has no number"));
            TipsUIManager.Instance.Clear();
            TipsUIManager.Instance.Show("Attack+20 Life+100");
            Run(MessageFrames);
            var messages = new List<TipsUICtrl>();
            UiLayers.Get("Main/FrontTips")!.GetComponentsInChildren(messages, alsoInactive: false);
            faults.UnionWith(messages.SelectMany(message => Words.Under(message.Text1.Rect.ScreenRect, view)).Select(fault => $"{place}: {fault}"));
        }
    }

    /// <summary>The names of the labels that show a number in their views.</summary>
    private static HashSet<string> NumbersOfViews([CallerFilePath] string file = "") =>
    [
        .. Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(file)!, "../../content/views"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(static view => SampleNumber().Matches(File.ReadAllText(view)).Select(static match => match.Groups[1].Value)).Except(mayBeEmpty),
    ];

    [GeneratedRegex("""<text [^>]*?name="([^"]+)"[^>]*? text="[0-9x/+%:., -]+["]""")]
    private static partial Regex SampleNumber();
}
