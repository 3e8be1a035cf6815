using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Where the object stands and goes.</summary>
public abstract partial class ClientObj
{
    private readonly SCENE_POS scenePosition = new();
    private readonly MovingInfo moving = new();

    public SCENE_POS GetScenePos() => scenePosition;

    public void SetScenePos(SCENE_POS position) => scenePosition.CopyFrom(position);

    public void OnMoveTo(POS destinationPosition, POS sourcePosition)
    {
        moving.DestPos.CopyFrom(destinationPosition);
        moving.SrcPos.CopyFrom(sourcePosition);
        moving.StartTick = TimeAPI.GetTick();
    }
}
