using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>
/// The store house. Its pages are opened one by one. The table of buildings says how large each page is, and what it costs.
/// </summary>
internal static class Bank
{
    public const int Box = (int)ITEM_BOX_TYPE.IB_BANK;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_GET_BANK, r =>
        {
            foreach (var page in Pages(r).Where(page => page.Price == 0))
                Open(r, page);
            r.Session.Tell<PDBankBoxResult>(GAME_PACKET_LIST.PE_GET_PLAYER_BANK_RESULT_SC, a => a.BankBox.CopyFrom(r.Player.Bank));
        });
        on.Command(GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT, OpenPage);
    }

    public static bool IsOpen(Request r, uint slot) =>
        Pages(r).Exists(page => slot >= page.Begin && slot < page.End && r.Player.Bank.UnLockList[page.Number]);

    private static void OpenPage(Request r)
    {
        var number = r.Number(1, max: r.Player.Bank.UnLockList.GetMaxNum() - 1);
        if (r.Player.Bank.UnLockList[number])
            throw new Refusal(RefusalCode.Taken, $"page {number} is open");
        var page = Pages(r).Find(page => page.Number == number) ?? throw new Refusal(RefusalCode.Closed, $"there is no page {number}");
        r.Pay(Currency.Diamonds, page.Price);
        Open(r, page);
        r.AnswerValues(GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT, number, page.Begin, page.End);
    }

    private static void Open(Request r, StorePage page)
    {
        r.Player.Bank.UnLockList[page.Number] = true;
        for (var slot = page.Begin; slot < page.End; slot++)
            r.Player.Bank.BankBox.SetValidTime((uint)slot, uint.MaxValue);
    }

    private static List<StorePage> Pages(Request r) => r.Server.Rules.BuildList.GetStorePages();
}
