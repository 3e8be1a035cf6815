using Qel.Net;

namespace Game.Save;

/// <summary>The kinds of save files.</summary>
public enum EThreadWriteType
{
    eBattle = 0,
    eEquip = 1,
    eNet = 2,
    eLocal = 3,
}

public sealed partial class LocalSave
{
    public const string SaveFile = "localsave.txt";

    /// <summary>Seconds from the first change of the save file until it is written. Changes in between are written with it.</summary>
    private const float WriteDelaySeconds = 1;

    private Sequence? nextSave;

    /// <summary>Writes the save files.</summary>
    public SaveWriter Writer { get; } = new(FileUtils.EncryptKey);

    /// <summary>Whether changes wait to be written.</summary>
    [ForScripts]
    public bool IsWriting => nextSave?.IsAlive == true;

    /// <summary>Asks for a file to be written soon. Several requests in a row write it once.</summary>
    public void DoThreadSave(EThreadWriteType type)
    {
        switch (type)
        {
            case EThreadWriteType.eBattle when BattleIn is { } run:
                FileUtils.WriteBattleInThread(run);
                break;
            case EThreadWriteType.eNet:
                NetManager.mNetCache.Write();
                break;
            case EThreadWriteType.eLocal when nextSave?.IsAlive != true:
                nextSave ??= Tweens.New().InRealTime().Wait(WriteDelaySeconds).Call(SaveNow);
                nextSave.Restart();
                break;
        }
    }

    /// <summary>Takes the records as they are now. It must run on the main thread, since only that one changes them.</summary>
    private void SaveNow() => FileUtils.WriteXmlThread(SaveFile, mSaveData);

    private void SavePending()
    {
        if (nextSave?.IsAlive == true)
            SaveNow();
        BattleIn?.WritePending();
        Writer.Dispose();
    }
}
