using Engine;

namespace Tessin;

/// <summary>The banners' pictures. One that the device has in the wanted version isn't fetched again.</summary>
public sealed class BannerService
{
    readonly BannerImages bannerImages = ApplicationComponentManager.Get<BannerImages>();

    /// <summary>The hash is the digest of the picture that the server has now. A wrong answer is asked for once more.</summary>
    public void LoadBannerImage(string aliasId, string? hash, Action<Sprite> onSuccess, Action onFailure, int retryCount = 1)
    {
        if (bannerImages.Exists(aliasId, hash))
        {
            onSuccess(SpriteUtils.CreateSpriteFromPngBytes(bannerImages.Load(aliasId, hash)));
            return;
        }
        new BannerDownloadAPIRequest(aliasId)
        {
            OnSuccess = (_, bytes) =>
            {
                if (bannerImages.GetHash(bytes) == hash)
                {
                    bannerImages.Save(aliasId, bytes);
                    onSuccess(SpriteUtils.CreateSpriteFromPngBytes(bytes));
                }
                else if (retryCount < 1) onFailure();
                else LoadBannerImage(aliasId, hash, onSuccess, onFailure, retryCount - 1);
            },
        }.Send(true);
    }
}
