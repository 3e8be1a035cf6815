/*
 * Turns requests for pictures into requests for the resource that holds them. The GetRequest
 * overloads differ only in how the answer is delivered; all go through RequestSprite, which looks
 * up the picture and hands the request to the desk. The number that comes back identifies the
 * request, not the picture, and is what ReturnRequest expects.
 */
using Engine.Ui;
using Game.App;

namespace Com.Res;

/// <summary>Hands out pictures by their number. Those of one atlas share its resource.</summary>
[ForScripts]
public sealed class SpritRequestManager : Common.Singleton<SpritRequestManager>
{
    private readonly RequestDesk desk = new(delay: 5, static id => new SpritRequestController(id));

    public int GetRequest(int spriteID, OnGetResource? onLoaded, object? state = null) =>
        RequestSprite(spriteID, info => new() { SpritInfo = info, HandleFunc = onLoaded, Par = state });

    public int GetRequest(int spriteID, IResourceRequestObject requester, int type, object? state, bool clearOnLoad = true) =>
        RequestSprite(spriteID, info => new()
        {
            SpritInfo = info,
            HandleObject = requester,
            RequestType = type,
            Par = state,
            ClearOnLoad = clearOnLoad,
        });

    public int GetRequest(int spriteID, OnGetSprit onLoaded, object? state, Image? image, Sprite? defaultSprite) =>
        RequestSprite(spriteID, info => new()
        {
            SpritInfo = info,
            HandleSpriteFunc = onLoaded,
            Par = state,
            Image = image,
            DefaultSprite = defaultSprite,
        });

    /// <summary>
    /// Takes the number of the resource, which for a picture in an atlas is its packID and not its
    /// spriteID.
    /// </summary>
    public ResourceRequestController GetController(int id) => desk.GetController(id);

    public void ReturnRequest(int id) => desk.ReturnRequest(id);

    public void ReturnRequest(ref int id)
    {
        desk.ReturnRequest(id);
        id = 0;
    }

    /// <summary>Gives back all requests but those that were made with clearOnLoad: false.</summary>
    public void ClearAllRequest() => desk.Clear(static request => request.ClearOnLoad);

    /// <summary>
    /// The request is built by a function because its SpritInfo can only be set at creation, after
    /// the lookup. If pictures 12 and 13 both have packID "7", both claim resource 7 and share one
    /// load. A picture without info is requested under its own number, and Pick then takes the
    /// resource's object itself as the sprite.
    /// </summary>
    private int RequestSprite(int spriteID, Func<SpriteInfo?, SpritRequestInstance> createRequest)
    {
        var info = ManifestConfig.Instance.GetSpriteInfo(spriteID.ToString());
        var resourceId = spriteID;
        if (info is not null)
            _ = int.TryParse(info.packID, out resourceId);
        return desk.GetRequest(resourceId, createRequest(info));
    }
}
