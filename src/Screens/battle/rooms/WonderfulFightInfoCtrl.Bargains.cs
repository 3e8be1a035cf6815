/*
 * Fills the encounter window with two deals, one at a statue and one at a door. OnInit reads the
 * prices from the table and sets the buttons once; a notification then leads to OpenStatue or
 * OpenToll, which keep the statue or the door's callback until the player pays. Paying at the
 * statue ends in GiveStatueReward, paying at the door in LetHeroPass, and both close the window.
 * The amounts are fields with defaults, shared by the payments and the texts, so ReadPrices has to
 * run before either uses them.
 */
using ClientLogic.Common.ConfigBase;
using Game.Battle;
using Screens.Equipment;

namespace Screens.Battle;

/// <summary>The bargains with the statue and at the toll. The server takes offerings; all other prices are paid in the battle.</summary>
public sealed partial class WonderfulFightInfoCtrl
{
    /// <summary>
    /// The numbers matter: PayStatue sends the chosen one as an int through OnAdventureOption.
    /// </summary>
    private enum StatueReward
    {
        WonderfulValue = 0,
        Fame = 1,
    }

    private const string AdventureTable = "GuardTribeAdventure";
    /// <summary>
    /// Each number is both a row of the adventure table and the option sent through
    /// OnAdventureOption, so a change affects both uses.
    /// </summary>
    private const int Statue = 0, Toll = 2;
    /// <summary>
    /// Feeds the label in ShowTollTexts; the life that PayTollWithLife takes is worked out from
    /// lifeToll.
    /// </summary>
    private const float TollLifeRatio = 0.1f;

    [View]
    private ButtonCtrl Button_State03Confirm1 = null!, Button_State03Confirm2 = null!,
        Button_State03SelectItem1 = null!, Button_State03SelectItem2 = null!;
    [View] private Label Text_State03Confirm1 = null!, Text_State03Confirm2 = null!, Text_State03Title1 = null!, Text_State03Title2 = null!;
    [View] private Label Text_State03Des1 = null!, Text_State03Des2 = null!, txt_State03Pay1 = null!, txt_State03Pay2 = null!;
    [View] private ButtonCtrl Button_State04Confirm1 = null!, Button_State04Confirm2 = null!;
    [View] private Label Text_State04Title = null!, Text_State04Confirm1 = null!, Text_State04Confirm2 = null!;
    [View] private Label Text_State04Des1 = null!, Text_State04Des2 = null!, txt_State04Pay1 = null!, txt_State04Pay2 = null!;

    // These amounts are used where the table has none.
    private int statueMerit = 100, statuePrice = 100, statueWonder = 70;
    private int tollPrice = 100, tollHealthPercent = 12;
    /// <summary>
    /// Stays null when the table has no usable entry; PayTollWithLife then takes no life but still
    /// opens the way.
    /// </summary>
    private Goods_goods.GoodData? lifeToll;
    private StatueReward chosenReward = StatueReward.Fame;
    private EventWonderfulStatueCtrl? openStatue;
    /// <summary>
    /// Kept from OpenToll until LetHeroPass calls it; null when the notification carried something
    /// other than an Action.
    /// </summary>
    private Action? openDoor;

    private static float Offerings => Save.Purse.Offerings();

    /// <summary>
    /// A missing row or entry leaves the default of that amount in place, and the two rows are read
    /// independently of each other.
    /// </summary>
    private void ReadPrices()
    {
        if (Save.GetTableRowData(AdventureTable, Statue) is { } statue)
        {
            statuePrice = SecondNumber(statue.GetSubFirstDBC("ServerConsume0"), statuePrice);
            statueWonder = statue.GetSubFirstDBC("ClientConsume1")?.IntValue ?? statueWonder;
            statueMerit = SecondNumber(statue.GetSubFirstDBC("ServerReward1"), statueMerit);
        }

        if (Save.GetTableRowData(AdventureTable, Toll) is not { } toll)
            return;
        tollPrice = SecondNumber(toll.GetSubFirstDBC("ServerConsume0"), tollPrice);
        // Trim strips brackets and quotes in any mix from both ends, so ["a"] becomes a. If
        // nothing is left, the pattern fails and lifeToll isn't set.
        if (toll.GetSubFirstDBC("ClientConsume1")?.StrValue?.Trim('[', ']', '"') is { Length: > 0 } lifeText)
            lifeToll = Goods_goods.GetGoodData(lifeText);
        tollHealthPercent = toll.GetSubFirstDBC("ClientReward0")?.IntValue ?? tollHealthPercent;

        // The pattern fits arrays of exactly two numbers: [7, 250] gives 250, while null, [7] or
        // [7, 250, 1] give the default.
        static int SecondNumber(DBCKeyValue? entry, int defaultAmount) => entry?.IntArray is [_, var amount] ? amount : defaultAmount;
    }

    /// <summary>
    /// The handlers read chosenReward at the click, so they are set once and needn't change with
    /// the choice.
    /// </summary>
    private void InitStatue()
    {
        Button_State03SelectItem1.onClick = () => ChooseReward(StatueReward.WonderfulValue);
        Button_State03SelectItem2.onClick = () => ChooseReward(StatueReward.Fame);
        Button_State03Confirm1.onClick = () => PayStatue(paysWithWonder: false);
        Button_State03Confirm2.onClick = () => PayStatue(paysWithWonder: true);
    }

    private void OpenStatue(EventWonderfulStatueCtrl? statue)
    {
        SoundManager.Instance?.PlayUI(Sounds.Gift);
        openStatue = statue;
        Show(Text("神像"), State03, canClose: true, hasButton: false);
        // Having exactly the price is enough: with a price of 100, 100 offerings enable the button
        // and 99 don't.
        Button_State03Confirm1.SetEnable(Offerings >= statuePrice);
        // Starts each visit with a valid choice and clears the check mark left from an earlier
        // one.
        ChooseReward(StatueReward.Fame);
    }

    private void ChooseReward(StatueReward reward)
    {
        chosenReward = reward;
        Button_State03SelectItem1.SceneObject.Find("check")?.SetActive(reward == StatueReward.WonderfulValue);
        Button_State03SelectItem2.SceneObject.Find("check")?.SetActive(reward == StatueReward.Fame);
    }

    /// <summary>Pays the statue for fame or for a new encounter, with offerings or with points of the gauge of wonder.</summary>
    private void PayStatue(bool paysWithWonder)
    {
        SoundManager.Instance?.PlayUI(paysWithWonder ? Sounds.PayLife : Sounds.Bargain);
        Save.base_lg.OnAdventureOption(Statue, paysWithWonder, (int)chosenReward, -1, -1);
        if (paysWithWonder)
            Map.AddWonderfulValueLater(statueWonder, seconds: 0.5f, showTip: true);
        GiveStatueReward();
    }

    /// <summary>
    /// Runs after either way of paying. The statue may be null, and the reward is given all the
    /// same. The delay of 0.6 seconds for the gauge is longer than the 0.5 in PayStatue, so a
    /// payment in wonder comes first.
    /// </summary>
    private void GiveStatueReward()
    {
        openStatue?.CloseCollider();
        CloseWindow();
        if (chosenReward == StatueReward.Fame)
            GainTips.ShowCurrency(Currency.Merit, statueMerit, alsoInBattle: true);
        else
            Map.AddWonderfulValueLater(100, seconds: 0.6f, showTip: false);
    }

    /// <summary>
    /// Copies the amounts into the texts, so an amount that changes later shows up only after
    /// another call.
    /// </summary>
    private void ShowStatueTexts()
    {
        Text_State03Confirm1.Text = Text("使用祭品");
        Text_State03Confirm2.Text = Text("献出献血");
        Text_State03Title1.Text = Text("请选择你的诉求");
        Text_State03Title2.Text = Text("奇遇神像代价");
        Text_State03Des1.Text = Text("换来一次奇遇");
        Text_State03Des2.Text = Text("战功：+%s1", statueMerit);
        txt_State03Pay1.Text = AttributeTexts.Labelled(Text("祭品"), $"{statuePrice}");
        txt_State03Pay2.Text = Text("奇遇值-%s1", statueWonder);
    }

    private void InitToll()
    {
        Button_State04Confirm1.onClick = PayTollWithOfferings;
        Button_State04Confirm2.onClick = PayTollWithLife;
    }

    /// <summary>Asks for the toll. The window cannot be closed without paying.</summary>
    private void OpenToll(Action? open)
    {
        SoundManager.Instance?.PlayUI(Sounds.Toll);
        openDoor = open;
        Show(Text("买路财"), State04, canClose: false, hasButton: false);
        // Paying with life has no such check, which leaves a way out of this window for a hero
        // with too few offerings.
        Button_State04Confirm1.SetEnable(Offerings >= tollPrice);
    }

    private void PayTollWithOfferings()
    {
        SoundManager.Instance?.PlayUI(Sounds.Bargain);
        Save.base_lg.OnAdventureOption(Toll, selectResult: false, -1, -1, -1);
        // With the default of 12 the text is "HPMax% + 12".
        Hero?.m_EntityData.ExcuteAttributes($"HPMax% + {tollHealthPercent}");
        LetHeroPass();
    }

    /// <summary>
    /// A price of -1000 at a full health of 5000 costs 1000 * 5000 / 10000 = 500 life. The cast
    /// drops any fraction.
    /// </summary>
    private void PayTollWithLife()
    {
        SoundManager.Instance?.PlayUI(Sounds.PayLife);
        // The table writes the price as a negative amount of healing, in ten thousandths of the full health.
        if (lifeToll is { } price && Hero?.m_EntityData is { } heroData)
            heroData.PayLife((long)(-price.value * heroData.MaxHP / 10000));
        LetHeroPass();
    }

    private void LetHeroPass()
    {
        CloseWindow();
        // Set before the callback runs, so that the callback already finds the note at 0.
        Save.Notes["WonderfulNeedPayDoor"] = 0;
        openDoor?.Invoke();
    }

    private void ShowTollTexts()
    {
        Text_State04Confirm1.Text = Text("使用祭品");
        Text_State04Confirm2.Text = Text("强行通过");
        Text_State04Title.Text = Text("献出祭品，才能安全通过");
        Text_State04Des1.Text = Text("恢复%s1%最大生命上限", tollHealthPercent);
        Text_State04Des2.Text = Text("损失生命");
        txt_State04Pay1.Text = AttributeTexts.Labelled(Text("祭品"), $"{tollPrice}");
        // The format rounds to a whole number: 0.1 * 100 is shown as 10%.
        txt_State04Pay2.Text = AttributeTexts.Labelled(Text("生命上限"), $"{TollLifeRatio * 100:0}%");
    }
}
