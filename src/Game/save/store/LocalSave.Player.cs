using ClientLogic.Data;
using ClientLogic.Logic;
using ClientLogic.NetPacket;

namespace Game.Save;

/// <summary>What the server has said about the player, and the modules that talk to the server.</summary>
public sealed partial class LocalSave
{
    public BaseLogic base_lg { get; } = FindModule<BaseLogic>();

    public ItemLogic item_lg { get; } = FindModule<ItemLogic>();

    public RankLogic Rank_lg { get; } = FindModule<RankLogic>();

    public MailLogic Mail_lg { get; } = FindModule<MailLogic>();

    public CarnivalLogic carnival_lg { get; } = FindModule<CarnivalLogic>();

    public AchieveLogic achieve_lg { get; } = FindModule<AchieveLogic>();

    public QuestLogic quest_lg { get; } = FindModule<QuestLogic>();

    /// <summary>The record of the player's battles, weeks, tribe, pets and most other features. The object never changes.</summary>
    public DPlayerGameRunData RunData { get; } = Player.GetGameRunData();

    /// <summary>How much the player has of each currency, as the server says.</summary>
    public int[] CurrencyData { get; } = Player.GetCurrencyBox().Amount.GetBuf();

    /// <summary>Small numbers that the server keeps for the client; each slot belongs to a feature.</summary>
    public int[] CustomData { get; } = Player.GetSetting().CustomData.GetBuf();

    private static ClientMainPlayer Player => LogicClient.GetSingleton().GetMainPlayer();

    public static PDPlayerModelInfo Model => Player.GetModelInfo();

    /// <summary>Set from the first room of a run until the player is home again.</summary>
    public static bool IsInBattle => Com.Main.AppFacade.getInstance().GameMgr?.gameState == Com.Manager.GameManager.GameState.eGaming;

    internal PlayerDBVipBox Vip => base_lg.GetVipBox();

    /// <summary>The other player whose equipment is shown.</summary>
    internal PDOtherPlayerInfoResult OtherPlayer => item_lg.OtherPlayer;

    internal DItemBox OtherBox => OtherPlayer.EquipBox.EquipBoxInfo;

    /// <summary>Sets a slot of <see cref="CustomData"/>, here and on the server. It is kept when the day ends.</summary>
    public void SetCustomData(int slot, int value) => base_lg.UpdateCustomData(slot, value, resetsDaily: false);

    private static T FindModule<T>() where T : ClientLogicBase => LogicClient.GetSingleton().GetLogicBox().GetLogic<T>()!;
}
