/*
 * Says how the code popup ended, so that PixPurchases can verify, cancel or offer a new code.
 */
namespace Velkor.Zentrix.Shop.Pix;

enum PixCodeAnswer
{
    Closed,
    Paid,
    Expired,
}
