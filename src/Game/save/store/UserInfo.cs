using System.Text.Json.Serialization;

namespace Game.Save;

public enum LoginType
{
    eInvalid = 0,
    eWeiXin = 1,
    eGP = 2,
    eGameCenter = 3,
}

public sealed partial class LocalSave
{
    /// <summary>
    /// Who plays on this device, and what the player owned when last heard of. The amounts that the screen shows lag behind
    /// the real ones while gains are flying to their place.
    /// </summary>
    public sealed class UserInfo : LocalSaveBase
    {
        // The account. While a login runs, the names that begin with its own count.
        public string UserID = "", UserName = "", UserName_Temp = "";
        [JsonIgnore] public string UserID_Temp = "";
        public ulong ServerUserID;
        public LoginType loginType;
        public long NetID;
        [JsonIgnore] public bool bLogined, bLoginedSDK;
        public bool isInit;

        // What the server says
        public int Key;
        public long Gold, Diamond, ForgeKey, TalentKey, PetFood, WoodKey, StoneKey;
        public float OblationGold;
        public int DestinyKey;
        public int DiamondNormalExtraCount, DiamondLargeExtraCount;
        public int Level = 1;
        public long Exp;

        // What the screen shows; -1 until it is first known
        [JsonIgnore] public long Show_Gold = -1, Show_Diamond = -1, Show_ForgeKey = -1, Show_TalentKey = -1, Show_PetFood = -1, Show_WoodKey = -1, Show_StoneKey = -1;
        public long Show_UsedKey, Show_Exp;

        // What only the device counts
        public long Resource;
        public int reborncount, StageDiscountID, Score;
        public short KeyTrustCount; // stamina that battles may use without a connection
        public int AdKeyCount;
        public bool guide_diamondbox;
        [JsonIgnore] public int BattleAdCount;
    }

    /// <summary>A new player begins with some stamina, gold and diamonds; the server soon says more.</summary>
    private void InitUserInfo()
    {
        if (!userInfo.isInit)
        {
            userInfo.Key = App.GameConfig.GetMaxKeyStartCount();
            userInfo.Gold = userInfo.Diamond = 100;
            userInfo.KeyTrustCount = App.GameConfig.GetKeyTrustCount();
            SetUserInfoInit();
        }

        userInfo.Show_Exp = userInfo.Exp;
    }

    public UserInfo GetUserInfo() => userInfo;

    public bool GetUserInfoInit() => userInfo.isInit;

    public void SetUserInfoInit()
    {
        userInfo.isInit = true;
        Modify_TimeBoxCount(TimeBoxType.BoxChoose_DiamondNormal, 0, over: true);
        SaveUserInfo(false);
    }

    public void SaveUserInfo(bool updateui)
    {
        userInfo.Refresh();
        if (updateui)
            UpdateCurrencyUI();
    }
}
