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
        on.Command(GAME_BUILD_LIST_OPTION_GET_BANK, request =>
        {
            foreach (var page in PagesOf(request).Where(page => page.Price == 0))
                Open(request, page);
            request.Session.SendPacket<PDBankBoxResult>(GAME_PACKET_LIST.PE_GET_PLAYER_BANK_RESULT_SC,
                answer => answer.BankBox.CopyFrom(request.Player.Bank));
        });
        on.Command(GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT, OpenPage);
    }

    public static bool IsOpen(Request request, uint slot) =>
        PageAt(request, slot) is { } page && request.Player.Bank.UnLockList[page.Number];

    /// <summary>The page with a slot; null when no page has it.</summary>
    public static StorePage? PageAt(Request request, uint slot) =>
        PagesOf(request).Find(page => slot >= page.Begin && slot < page.End);

    private static void OpenPage(Request request)
    {
        var pageNumber = request.Argument(1, max: request.Player.Bank.UnLockList.GetMaxNum() - 1);
        if (request.Player.Bank.UnLockList[pageNumber])
            throw new Refusal(RefusalCode.Taken, $"page {pageNumber} is open");
        var page = PagesOf(request).Find(page => page.Number == pageNumber)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no page {pageNumber}");
        request.Pay(Currency.Diamonds, page.Price);
        Open(request, page);
        request.AnswerValues(GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT, pageNumber, page.Begin, page.End);
    }

    private static void Open(Request request, StorePage page)
    {
        request.Player.Bank.UnLockList[page.Number] = true;
        for (var slot = page.Begin; slot < page.End; slot++)
            request.Player.Bank.BankBox.SetValidTime((uint)slot, uint.MaxValue);
    }

    private static List<StorePage> PagesOf(Request request) => request.Server.Rules.BuildList.GetStorePages();
}
