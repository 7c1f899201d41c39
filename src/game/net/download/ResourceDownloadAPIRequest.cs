using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>One asset file as an ordinary request. Downloads go their own way, since files are too big to be held whole.</summary>
public sealed class ResourceDownloadAPIRequest(string host, long version, string file) : APIRequest<byte[]>(GET, $"/{version}/{file}")
{
    internal override SwitchableAPIEndpoint Endpont { get; } = new ResourceDownloadAPIEndpoint(host);
    internal override Encode ResponseEncode => Encode.Bytes;
}

sealed class ResourceDownloadAPIEndpoint(string host) : SwitchableAPIEndpoint
{
    public override GlobalSettings.ApiEndpointSet EndpointSet => new(host, host, host, host, host);
}
