using ClientLogic.Data;
using ClientLogic.Logic;
using ClientLogic.NetPacket;

namespace Game.Save;

/// <summary>The way to all that the server has said about the player, and to the modules that talk to it.</summary>
public sealed partial class LocalSave
{
    public BaseLogic base_lg { get; } = Module<BaseLogic>();

    public ItemLogic item_lg { get; } = Module<ItemLogic>();

    public RankLogic Rank_lg { get; } = Module<RankLogic>();

    public MailLogic Mail_lg { get; } = Module<MailLogic>();

    public CarnivalLogic carnival_lg { get; } = Module<CarnivalLogic>();

    public AchieveLogic achieve_lg { get; } = Module<AchieveLogic>();

    public QuestLogic quest_lg { get; } = Module<QuestLogic>();

    /// <summary>The player's battles, weeks, tribe, pets and most other features. The record stays the same for the whole game.</summary>
    public DPlayerGameRunData RunData { get; } = Player.GetGameRunData();

    /// <summary>The amounts by currency, as the server has them.</summary>
    public int[] CurrencyData { get; } = Player.GetCurrencyBox().Amount.GetBuf();

    /// <summary>Small numbers that the server keeps for the client; each slot belongs to a feature.</summary>
    public int[] CustomData { get; } = Player.GetSetting().CustomData.GetBuf();

    private static ClientMainPlayer Player => LogicClient.GetSingleton().GetMainPlayer();

    public static PDPlayerModelInfo Model => Player.GetModelInfo();

    /// <summary>Set from the first room of a run until the player is home again.</summary>
    public static bool IsInBattle => Com.Main.AppFacade.getInstance().GameMgr?.gameState == Com.Manager.GameManager.GameState.eGaming;

    internal PlayerDBVipBox Vip => base_lg.GetVipBox();

    /// <summary>The other player who is looked at.</summary>
    internal PDOtherPlayerInfoResult Other => item_lg.OtherPlayer;

    internal DItemBox OtherBox => Other.EquipBox.EquipBoxInfo;

    /// <summary>Keeps a number in a slot, here and with the server. The day's end leaves it.</summary>
    public void SetCustomData(int slot, int value) => base_lg.UpdateCustomData(slot, value, false);

    private static T Module<T>() where T : ClientLogicBase => LogicClient.GetSingleton().GetLogicBox().GetLogic<T>()!;
}
