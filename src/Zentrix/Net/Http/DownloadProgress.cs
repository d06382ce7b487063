namespace Velkor.Zentrix.Net.Http;

/// <summary>How much of a reply has come; without a declared length the total is 0 and the percentage 100.</summary>
public readonly record struct DownloadProgress(long totalLength, long totalBytesDownloaded, int progressPercentage);
