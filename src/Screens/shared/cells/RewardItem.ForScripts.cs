using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

public sealed partial class RewardItem
{
    private CUSTOM_CARD_QUEUE_TYPE cardType;
    private int selectIdx, cardID, dbcKey;

    public DBCKeyValue? GetReward() => rewardSet;

    public void ShowItem(bool show) => SceneObject.SetActive(show);

    public void SetSelectType(CUSTOM_CARD_QUEUE_TYPE type) => cardType = type;

    public CUSTOM_CARD_QUEUE_TYPE GetSelectType() => cardType;

    public void SetSelectIdx(int index) => selectIdx = index;

    public int GetSelectIdx() => selectIdx;

    public void SetCardID(int id) => cardID = id;

    public int GetCardID() => cardID;

    public void SetDBCKey(int key) => dbcKey = key;

    public int GetDBCKey() => dbcKey;

    public void onClose()
    {
        RemoveEffect();
        SceneObject.Destroy();
    }

    public void OnLanguageChange()
    {
        // It shows no words.
    }
}
