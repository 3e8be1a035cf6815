using ClientLogic.Common.ConfigBase;
using Game.Battle;

namespace Screens.Battle;

/// <summary>The bargains with the statue and at the toll. The server takes offerings; all other prices are paid in the battle.</summary>
public sealed partial class WonderfulFightInfoCtrl
{
    private enum WonderfulStatueSelectType
    {
        WonderfulValue = 0,
        Fame = 1,
        None = 2,
    }

    private const string AdventureTable = "GuardTribeAdventure";
    private const int Statue = 0, Toll = 2;
    private const float TollLifeShare = 0.1f;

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
    private Goods_goods.GoodData? tollInBlood;
    private WonderfulStatueSelectType wonderfulStatueSelectType = WonderfulStatueSelectType.None;
    private EventWonderfulStatueCtrl? currentWonderfulStatue;
    private Action? openDoorAction;

    private static float Offerings => Save.Purse.Offerings();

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
        if (toll.GetSubFirstDBC("ClientConsume1")?.StrValue?.Trim('[', ']', '"') is { Length: > 0 } blood)
            tollInBlood = Goods_goods.GetGoodData(blood);
        tollHealthPercent = toll.GetSubFirstDBC("ClientReward0")?.IntValue ?? tollHealthPercent;

        static int SecondNumber(DBCKeyValue? entry, int otherwise) => entry?.IntArray is [_, var amount] ? amount : otherwise;
    }

    private void InitStatue()
    {
        Button_State03SelectItem1.onClick = () => Choose(WonderfulStatueSelectType.WonderfulValue);
        Button_State03SelectItem2.onClick = () => Choose(WonderfulStatueSelectType.Fame);
        Button_State03Confirm1.onClick = () => Pay(isWonder: false);
        Button_State03Confirm2.onClick = () => Pay(isWonder: true);
    }

    private void OpenWonderfulStatue(EventWonderfulStatueCtrl? statue)
    {
        SoundManager.Instance?.PlayUI(Sounds.Gift);
        currentWonderfulStatue = statue;
        Show(Text("神像"), State03, canClose: true, hasButton: false);
        Button_State03Confirm1.Enabled = Offerings >= statuePrice;
        Choose(WonderfulStatueSelectType.Fame);
    }

    private void Choose(WonderfulStatueSelectType type)
    {
        wonderfulStatueSelectType = type;
        Button_State03SelectItem1.SceneObject.Find("check")?.SetActive(type == WonderfulStatueSelectType.WonderfulValue);
        Button_State03SelectItem2.SceneObject.Find("check")?.SetActive(type == WonderfulStatueSelectType.Fame);
    }

    /// <summary>Pays the statue for fame or for a new encounter, with offerings or with points of the gauge of wonder.</summary>
    private void Pay(bool isWonder)
    {
        SoundManager.Instance?.PlayUI(isWonder ? Sounds.PayLife : Sounds.Bargain);
        Save.base_lg.OnAdventureOption(Statue, isWonder, (int)wonderfulStatueSelectType, -1, -1);
        if (isWonder)
            Map.AddWonderfulValueLater(statueWonder, seconds: 0.5f, showTip: true);
        DOStatueSelect();
    }

    private void DOStatueSelect()
    {
        currentWonderfulStatue?.CloseCollider();
        CloseWindow();
        if (wonderfulStatueSelectType == WonderfulStatueSelectType.Fame)
            GainTips.ShowCurrency(Currency.Merit, statueMerit, isGaming: true);
        else
            Map.AddWonderfulValueLater(100, seconds: 0.6f, showTip: false);
    }

    private void WriteStatue()
    {
        Text_State03Confirm1.Text = Text("使用祭品");
        Text_State03Confirm2.Text = Text("献出献血");
        Text_State03Title1.Text = Text("请选择你的诉求");
        Text_State03Title2.Text = Text("奇遇神像代价");
        Text_State03Des1.Text = Text("换来一次奇遇");
        Text_State03Des2.Text = Text("战功：+%s1", statueMerit);
        txt_State03Pay1.Text = $"{Text("祭品")}:{statuePrice}";
        txt_State03Pay2.Text = Text("奇遇值-%s1", statueWonder);
    }

    private void InitToll()
    {
        Button_State04Confirm1.onClick = DOPayDoorGold;
        Button_State04Confirm2.onClick = DOPayDoorHP;
    }

    /// <summary>Asks for the toll. The window cannot be closed without paying.</summary>
    private void OpenPayDoor(Action? open)
    {
        SoundManager.Instance?.PlayUI(Sounds.Toll);
        openDoorAction = open;
        wonderfulStatueSelectType = WonderfulStatueSelectType.None;
        Show(Text("买路财"), State04, canClose: false, hasButton: false);
        Button_State04Confirm1.Enabled = Offerings >= tollPrice;
    }

    private void DOPayDoorGold()
    {
        SoundManager.Instance?.PlayUI(Sounds.Bargain);
        Save.base_lg.OnAdventureOption(Toll, selectResult: false, -1, -1, -1);
        Hero?.m_EntityData.ExcuteAttributes($"HPMax% + {tollHealthPercent}");
        DOPayDoorSelect();
    }

    private void DOPayDoorHP()
    {
        SoundManager.Instance?.PlayUI(Sounds.PayLife);
        // The table writes the price as a negative amount of healing, in ten thousandths of the full health.
        if (tollInBlood is { } price && Hero?.m_EntityData is { } health)
            health.PayLife((long)(-price.value * health.MaxHP / 10000));
        DOPayDoorSelect();
    }

    private void DOPayDoorSelect()
    {
        CloseWindow();
        Save.Notes["WonderfulNeedPayDoor"] = 0;
        openDoorAction?.Invoke();
    }

    private void WriteToll()
    {
        Text_State04Confirm1.Text = Text("使用祭品");
        Text_State04Confirm2.Text = Text("强行通过");
        Text_State04Title.Text = Text("献出祭品，才能安全通过");
        Text_State04Des1.Text = Text("恢复%s1%最大生命上限", tollHealthPercent);
        Text_State04Des2.Text = Text("损失生命");
        txt_State04Pay1.Text = $"{Text("祭品")}:{tollPrice}";
        txt_State04Pay2.Text = $"{Text("生命上限")}:{TollLifeShare * 100:0}%";
    }
}
