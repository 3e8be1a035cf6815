namespace ClientLogic.Data;

/// <summary>The fashions that the player owns and wears.</summary>
[DataRecord]
public sealed partial class DPlayerGameFashion
{
    [Wire] public readonly CustomArray<DGameKeyValue> FashionList = new(50); // fashion and level
    [Wire] public int UseFashionID = -1;
    [Wire] public byte UseFasionParam = byte.MaxValue; // the variant worn
    [Wire] public readonly CustomArrayValue<int> AssistList = new(8); // fashions that help without being worn
    [Wire] public readonly CustomBitArray AsssistOpenFlag = new(8);
    [Wire] public readonly CustomArray<PlayerFashionChildInfo> FashionChildInfoList = new(50);
    [Wire] public readonly CustomBitArray FashionBuyFlag = new(128);

    /// <summary>Puts a fashion on. It then no longer helps as an assistant.</summary>
    public void Wear(int fashion, byte variant)
    {
        UseFashionID = fashion;
        UseFasionParam = variant;
        RemoveAssistant(fashion);
    }

    public void TakeOff()
    {
        UseFashionID = -1;
        UseFasionParam = byte.MaxValue;
    }

    public void RemoveAssistant(int fashion)
    {
        for (var slot = 0; slot < AssistList.GetMaxNum(); slot++)
            if (AssistList[slot] == fashion)
                AssistList[slot] = -1;
    }
}

/// <summary>The quality of a fashion that the player owns.</summary>
[DataRecord]
public sealed partial class PlayerFashionChildInfo
{
    [Wire, Key] public int FashionID = -1;
    [Wire] public int Quality;
}

/// <summary>Heads, frames, wings and clothes, owned and in use.</summary>
[DataRecord]
public sealed partial class HeadData
{
    [Wire] public readonly CustomArray<HeadInfo> HeadPhotoList = new(128);
    [Wire] public readonly CustomArray<HeadInfo> HeadBottomList = new(128);
    [Wire] public readonly CustomArray<HeadInfo> HeadWingList = new(128);
    [Wire] public readonly CustomArray<HeadInfo> WardrobeList = new(256, typeof(ushort));
    [Wire] public ushort UseHeadPhoto = ushort.MaxValue;
    [Wire] public ushort UseHeadBottom = ushort.MaxValue;
    [Wire] public ushort UseHeadWing = ushort.MaxValue;
    [Wire] public ushort UseWardrobeID = ushort.MaxValue;
}

/// <summary>A head, a frame, a pair of wings or clothes that the player owns.</summary>
[DataRecord]
public sealed partial class HeadInfo
{
    [Wire, Key] public ushort HeadID = ushort.MaxValue;
}

/// <summary>What the player has done on the platform outside the game.</summary>
[DataRecord]
public sealed partial class SDKRecord
{
    [Wire] public readonly CustomBitArray RecordFlag = new(10);
}
