using Qel.Net;

namespace Game.Save;

/// <summary>The kinds of files that are written beside the game.</summary>
public enum EThreadWriteType
{
    eBattle = 0,
    eEquip = 1,
    eNet = 2,
    eLocal = 3,
}

public sealed partial class LocalSave
{
    private const string SaveFile = "localsave.txt";

    /// <summary>Seconds in which changes of the save file are gathered.</summary>
    private const float Gathering = 1;

    private Sequence? nextSave;

    /// <summary>Writes the save files.</summary>
    public SaveWriter Writer { get; } = new(FileUtils.EncryptKey);

    /// <summary>Asks for a file to be written. However often that happens meanwhile, it is written once.</summary>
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
                nextSave ??= Tweens.New().RealTime().Wait(Gathering).Call(SaveNow);
                nextSave.Restart();
                break;
        }
    }

    /// <summary>Records change on the main thread only, so they are read there, at once and together.</summary>
    private void SaveNow() => FileUtils.WriteXmlThread(SaveFile, mSaveData);

    private void SaveWaiting()
    {
        if (nextSave?.IsAlive == true)
            SaveNow();
        BattleIn?.WriteWaiting();
        Writer.Dispose();
    }
}
