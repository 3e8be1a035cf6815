using ClientLogic.Common;
using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>
/// The player of this client, with all that the server has told. The records stay the same objects for the whole game, so other
/// classes may keep references to them.
/// </summary>
public sealed partial class ClientMainPlayer : ClientPlayer
{
    private readonly CharModelList characters = new();
    private readonly DPlayerCurrencyBox currencies = new();
    private readonly DPlayerSetting setting = new();
    private readonly DPlayerCustomData keyValues = new();
    private readonly DPlayerGameRunData runData = new();
    private readonly EventBox events = new((int)MAX_PLAYER_EVENT.ON_MPE_NUM);

    public override bool IsMainPlayer() => true;

    public EventBox GetEventBox() => events;

    public DPlayerCurrencyBox GetCurrencyBox() => currencies;

    /// <summary>Flags, tutorial and custom slots.</summary>
    public DPlayerSetting GetSetting() => setting;

    public DPlayerCustomData GetKeyValueListData() => keyValues;

    /// <summary>Battles, weeks, tribe, pets and most other features.</summary>
    public DPlayerGameRunData GetGameRunData() => runData;

    /// <summary>The characters of the account.</summary>
    public CharModelList GetCharList() => characters;

    public void SetCharList(CharModelList source) => characters.CopyFrom(source);

    /// <summary>Called when the player has left the world. The characters and the run data stay until the server sends new ones.</summary>
    public override void CleanUp()
    {
        base.CleanUp();
        lastSceneID = uint.MaxValue;
        isInScene = false;
        hasEnteredScene = false;
        currencies.CleanUp();
        setting.CleanUp();
        keyValues.CleanUp();
    }
}
