using Engine.Ui;
using Game.App;

namespace Com.Res;

/// <summary>Called with the object of a resource; null when there is none.</summary>
public delegate void OnGetResource(int resourceID, object? resource, object? state);

/// <summary>Called with a picture, and with the image that it is for.</summary>
public delegate void OnGetSprit(int resourceID, object? resource, object? state, Image? image, Sprite? defaultSprite);

/// <summary>Receives the answers to its requests.</summary>
public interface IResourceRequestObject
{
    /// <param name="type">The type that was passed with the request.</param>
    void OnGetResource(int type, int resourceID, object? resource, object? state);
}

/// <summary>A request for the object of a resource. It is answered once, and the resource stays loaded until it is given back.</summary>
public class RequestInstance
{
    public OnGetResource? HandleFunc { get; init; }

    public IResourceRequestObject? HandleObject { get; init; }

    public int RequestType { get; init; }

    public object? Par { get; init; }

    /// <summary>Whether ClearAllRequest gives this request back.</summary>
    [ForScripts]
    public bool ClearOnLoad { get; init; } = true;

    /// <summary>What the request gets of a loaded resource: its main object, or a part of it.</summary>
    internal virtual object? Pick(ResourceInstance? resource, object? main) => main;

    internal virtual void HandleRequest(int resourceID, object? resource)
    {
        HandleFunc?.Invoke(resourceID, resource, Par);
        HandleObject?.OnGetResource(RequestType, resourceID, resource, Par);
    }
}

/// <summary>A request for a picture, out of an atlas or by itself.</summary>
public sealed class SpritRequestInstance : RequestInstance
{
    public SpriteInfo? SpritInfo { get; init; }

    public OnGetSprit? HandleSpriteFunc { get; init; }

    public Image? Image { get; init; }

    public Sprite? DefaultSprite { get; init; }

    internal override object? Pick(ResourceInstance? resource, object? main) =>
        SpritInfo?.spriteName is { } name ? resource?.GetSprite(name) : resource?.ResObj as Sprite;

    internal override void HandleRequest(int resourceID, object? resource)
    {
        HandleSpriteFunc?.Invoke(resourceID, resource, Par, Image, DefaultSprite);
        base.HandleRequest(resourceID, resource);
    }
}
