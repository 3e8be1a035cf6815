using Game.App;
using Game.Battle;
using Screens.Equipment;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Celebrates a new level of the player: what it brings pops in step by step.</summary>
[Window(WindowID.WindowID_LevelUp, "LevelUpUIPanel", State = WindowState.Anywhere)]
public sealed partial class LevelUpUICtrl : MediatorCtrlBase
{
    private const float ShowScale = 1.5f, PopSeconds = 0.3f;
    private const int LevelUpEffect = 10008084;

    /// <summary>How the text of a reward begins when it is a currency.</summary>
    private const string CurrencyPrefix = "1";

    [View] private Label Text_LevelUp = null!, Text_Level = null!, LevelUpDesc = null!,
        LevelChange = null!, RewardText = null!, mSureText = null!;
    [View] private Transform LevelUpItem = null!, LevelItem = null!, RewardLine = null!, rewardparent = null!, AttrItemTran = null!;
    [View] private ButtonCtrl mCloseCtrl = null!, mSureBtn = null!;
    [View] private SceneObject copyreward = null!, AttrcopyItem = null!;

    private readonly List<SceneObject> attributeCells = [];
    private readonly List<Transform> rewards = [];
    private readonly EffectLoader effect = new();
    private LocalViewObjectPool pool = null!;
    private LevelUpProxy.Transfer? transfer;
    private Sequence? showing;

    private static Character_LevelModel Levels => Tables.Character_Level;

    public override void OnLanguageChange()
    {
        Text_LevelUp.Text = Text("升级啦");
        LevelUpDesc.Text = Text("账号升级");
        RewardText.Text = Text("levelup_rewards");
        mSureText.Text = Text("确定");
    }

    protected override void OnInit()
    {
        ClosePanelAction = mCloseCtrl.onClick = mSureBtn.onClick = static () => WindowUI.CloseWindow(WindowID_LevelUp);
        copyreward.SetActive(false);
        AttrcopyItem.SetActive(false);
        pool = LocalViewObjectPool.Create(SceneObject);
        pool.CreateCache<GoldTextCtrl>(copyreward);
    }

    protected override void OnOpen()
    {
        pool.Collect<GoldTextCtrl>();
        rewards.Clear();
        foreach (var item in attributeCells)
            item.Destroy();
        attributeCells.Clear();
        if (LevelUpProxy.Arguments is not { } arguments)
        {
            SdkManager.CrashReport("LevelUpProxy", "WindowID_LevelUp LevelUpProxy dont transfer!");
            return;
        }

        transfer = arguments;
        TipsUIManager.Instance.Clear();
        Singletons.Get<CurrencyFlights>().LandAll(); // icons would fly over the title
        var level = arguments.level;
        var celebratedLevel = Save.GetShowUpLevel();
        var oldLevel = celebratedLevel > 0 && celebratedLevel < level ? celebratedLevel : level - 1;
        Text_Level.Text = level.ToString();
        LevelChange.Text = $"{Text("LV.")}{oldLevel}<color=#FBEE02>>>{Text("LV.")}{level}</color>";
        ShowRewards(oldLevel, level);
        ShowAttributes(oldLevel, level);
        PopIn([[LevelUpItem], [LevelItem], [RewardLine, .. rewards]]);
        effect.PlayUIEffect(LevelUpEffect, LevelItem);
        SoundManager.Instance?.PlayUI(Sounds.LevelUp);
    }

    protected override void OnClose()
    {
        showing?.Kill();
        effect.StopLoad();
        if (transfer is not { } arguments)
            return;
        arguments.onclose?.Invoke();
        Save.SetShowUpLeve(arguments.level);
        Notice.Send(NotifyConst.Update_Guide_Tribe, Building.LumberMill);
    }

    /// <summary>Shows the currencies that the new levels have brought. Their other rewards are found in the bag.</summary>
    private void ShowRewards(int oldLevel, int level)
    {
        var money = new Dictionary<int, int>();
        for (var reached = oldLevel + 1; reached <= level; reached++)
            foreach (var reward in Levels.GetBeanById(reached)?.Rewards ?? [])
                if (reward.Split(',') is [CurrencyPrefix, var id, var count])
                    money[int.Parse(id)] = money.GetValueOrDefault(int.Parse(id)) + int.Parse(count);

        RewardLine.SceneObject.SetActive(money.Count > 0);
        foreach (var (currency, count) in money)
        {
            if (pool.DeQueue<GoldTextCtrl>() is not { } row)
                continue;
            GameTools.SetParentNormal(row.SceneObject, rewardparent);
            row.SetCurrencyType(Save.GetCurrencyID(currency));
            row.SetAdd(count);
            rewards.Add(row.Transform);
        }
    }

    /// <summary>Shows the attributes that the new levels have raised, each with its old and its new value.</summary>
    private void ShowAttributes(int oldLevel, int level)
    {
        var oldAttributes = Levels.GetAttributesDict(oldLevel);
        foreach (var newData in Levels.GetAttributes(level))
        {
            var row = AttrcopyItem.Copy(AttrItemTran.SceneObject);
            row.SetActive(true);
            attributeCells.Add(row);
            var attribute = Goods_goods.GetGoodShowData(newData);
            var value = InWhite(attribute.symbol + attribute.value);
            if (oldAttributes.TryGetValue(newData.goodType, out var oldData))
            {
                var oldAttribute = Goods_goods.GetGoodShowData(oldData);
                value = Text("属性变化", InWhite(oldAttribute.symbol + oldAttribute.value), $"<color=#76DD88>{attribute.value}</color>");
            }

            Write("Icon", AttributeTexts.GetIcon(attribute.goodDataType));
            Write("Name", AttributeTexts.GetAttributeBaseEx(AttributeTexts.Join(attribute.goodType, ": "), attribute.goodDataType));
            Write("Text", value);

            void Write(string part, string text) => row.FindDeep(part)?.GetComponent<Label>()?.Text = text;
        }
    }

    private static string InWhite(string text) => $"<color=#ffffff>{text}</color>";

    /// <summary>Shows the groups one after the other, also while the game is paused. A heading comes with what stands below it.</summary>
    private void PopIn(List<List<Transform>> groups)
    {
        showing?.Kill();
        showing = Tweens.New().InRealTime().HurriedBy(new());
        foreach (var group in groups)
        {
            Scale(0);
            showing.Change(PopSeconds * 0.75f, progress => Scale(float.Lerp(ShowScale, 1, progress))).Wait(PopSeconds * 0.25f);

            void Scale(float size) => group.ForEach(part => part.LocalScale = new(size));
        }
    }
}
